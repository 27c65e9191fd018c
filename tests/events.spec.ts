/*
 * Tests the search for events and sights by month, kind, name and city. The filters add up, so the
 * last request is compared with everything chosen so far. The city can come from the storage or
 * from the address, and the tests tell the two apart.
 */
import { expect, test } from './journey'

const events = 'pages/tools/hdcx/hdcx'

test('events can be found by month, kind and name, and show how to book and where they are', async ({ app, backend }) => {
  await app.start({ at: events, storage: { city: '深圳', citycode: 'sz' } })
  const { top, page } = app
  const titles = top.locator('.outing h2')
  await expect(titles.first()).toHaveText(/花市/)
  await expect(top.getByRole('heading', { name: '最新活动' })).toBeVisible()

  await top.getByRole('tab', { name: /月$/ }).nth(1).click()
  await expect(top.getByRole('heading', { name: '最新活动' })).toBeHidden()
  await top.getByRole('tab', { name: '展览' }).click()
  await app.settled()
  await top.getByRole('searchbox').fill('恐龙')
  await expect(titles).toHaveText(['恐龙来了：化石与复原骨架特展'])
  // One request must carry all choices together: the second month tab, 展览, the typed word and the
  // stored city code.
  expect((await backend.requests('huodong.php')).at(-1)!.fields).toMatchObject({
    chouse: '1',
    active: '展览',
    huodong: '恐龙',
    citycode: 'sz',
    free: '0',
  })

  await top.getByRole('button', { name: '预约', exact: true }).click()
  await page.getByRole('button', { name: /咨询电话/ }).click()
  expect(await app.acts('clipboard')).toEqual([{ text: '12345' }])
  // Going back here closes the sheet with the booking options; the path below shows that the page
  // itself stays.
  await app.back()
  await expect(page.getByRole('button', { name: '取消' })).toBeHidden()
  expect(await app.path()).toBe(events)

  await top.locator('.place').click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  await app.back()
  // The search result must still be there after the trip to the map page.
  await expect(titles).toHaveText(['恐龙来了：化石与复原骨架特展'])
})

test('if a district has no sights, the page shows those of the whole city', async ({ app, backend }) => {
  // Address and storage name different cities on purpose: the page must follow `sz` and leave the
  // stored 广州 alone.
  await app.start({ at: `${events}?type=1&jingdian=5&areaid=29199&citycode=sz&cityname=深圳市`, storage: { city: '广州', citycode: 'gz' } })
  const { top, page } = app
  await expect(page.getByText('该区域暂无景点数据')).toBeVisible()
  await expect(top.locator('.outing h2').first()).toHaveText('仙湖植物园')
  await expect(top.getByRole('tab', { name: '公园' })).toHaveAttribute('aria-selected', 'true')

  await top.getByRole('button', { name: /^深圳/ }).click()
  await top.getByRole('searchbox').fill('州')
  await top.getByRole('button', { name: '杭州' }).click()
  await expect(top.locator('.outing h2').first()).toHaveText('西湖')
  // District and kind belonged to 深圳, so the change to 杭州 must send both empty.
  expect((await backend.requests('huodong.php')).at(-1)!.fields).toMatchObject({ citycode: 'hz', area: '', jingdian: '' })
  expect(await app.stored('city')).toBe('广州')
})
