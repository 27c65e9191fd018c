import { expect, test } from './journey'

test('a place with any name stands on the web map', async ({ app, backend }) => {
  const place = { location: '22.5,114.0', title: 'A&B医院 100%', content: '福田区福华路1+2号' }
  await app.start({ at: `pages/project/hesuanjiance/map/map?${Object.entries(place).map(([key, value]) => `${key}=${encodeURIComponent(value)}`).join('&')}` })
  await expect(app.page.frameLocator('iframe').getByRole('heading', { name: place.title })).toBeVisible()
  await expect(app.top.locator('iframe')).toHaveAttribute('src', /\/marker\?output=html&coord_type=gcj02&src=[\w.]+&location=22\.5%2C114\.0&title=A%26B%E5%8C%BB%E9%99%A2%20100%25&content=/)
  expect(await backend.asked('/marker')).toMatchObject([{ fields: place }])
})
