import { expect, test } from 'vitest'
import { mapLink, type MapOpenRequest } from './mapLinks'

const station = { name: '火车站', adcode: 440300 }
const route = { slat: 22.5405, slon: 114.0545, sname: '市民中心', dlat: '39.915', dlon: '116.404', dname: '天安门' }
const GCJ = { lat: '39.90865', lng: '116.39762' }

test.each([
  ['Android', 'gaode', 'open', station, 'androidamap://poi?sourceApplication=korvena&keywords=火车站'],
  ['iOS', 'gaode', 'open', station, 'iosamap://poi?sourceApplication=korvena&name=%E7%81%AB%E8%BD%A6%E7%AB%99'],
  ['Android', 'baidu', 'open', station, 'baidumap://map/place/search?query=火车站'],
  ['Android', 'tengxun', 'open', station, 'qqmap://map/search?keyword=火车站'],
  [
    'Android',
    'gaode',
    'openFeature',
    station,
    'androidamap://openFeature?featureName=Subway&adcode=440300&sourceApplication=korvena&page=Subway',
  ],
  [
    'Android',
    'gaode',
    'openFeature',
    { name: '地铁站' },
    'androidamap://openFeature?featureName=Subway&adcode=&sourceApplication=korvena&page=Subway',
  ],
  ['iOS', 'gaode', 'openFeature', station, 'iosamap://openFeature?featureName=Subway&sourceApplication=korvena&page=Subway'],
  ['iOS', 'baidu', 'openFeature', station, 'baidumap://map/component?target=subway_page_openapi&comName=subway'],
  ['Android', 'tengxun', 'openFeature', station, undefined],
  ['iOS', 'tengxun', 'openFeature', station, undefined],
  ['Android', 'baidu', 'navigator', route, 'baidumap://map/direction?destination=name:天安门|latlng:39.915,116.404'],
] as const)('on %s, mapLink gives the right link to %s for "%s"', (platform, app, opentype, request: MapOpenRequest, link) => {
  expect(mapLink(platform, app, opentype, request)).toBe(link)
})

const fieldsOf = (link = '') => Object.fromEntries(new URLSearchParams(link.split('?')[1]))

test.each(['Android', 'iOS'] as const)('on %s, a route has its start and destination in the coordinates of each map app', platform => {
  const gaode = fieldsOf(mapLink(platform, 'gaode', 'navigator', route))
  expect(gaode).toMatchObject({ slat: '22.5405', slon: '114.0545', sname: '市民中心', dname: '天安门', dev: '0', t: '0' })
  expect(gaode.dlat).toContain(GCJ.lat)
  expect(gaode.dlon).toContain(GCJ.lng)

  const tengxun = fieldsOf(mapLink(platform, 'tengxun', 'navigator', route))
  expect(tengxun).toMatchObject({ type: 'drive', from: '市民中心', fromcoord: '22.5405,114.0545', to: '天安门' })
  expect(tengxun.tocoord).toMatch(new RegExp(`^${GCJ.lat}\\d*,${GCJ.lng}\\d*$`))
})

test('on iOS, Baidu gets the start of a route in its own coordinates, or empty if unknown', () => {
  const { origin, destination } = fieldsOf(mapLink('iOS', 'baidu', 'navigator', { ...route, slat: 39.908657, slon: 116.397627 }))
  expect(origin).toMatch(/^name:市民中心\|latlng:39\.91[45]\d*,116\.40[34]\d*$/)
  expect(destination).toBe('name:天安门|latlng:39.915,116.404')

  expect(fieldsOf(mapLink('iOS', 'baidu', 'navigator', { slat: '', slon: '', sname: '', dlat: 39.9, dlon: 116.4 })).origin).toBe(
    'name:|latlng:,',
  )
})
