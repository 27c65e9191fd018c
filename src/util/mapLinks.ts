import { settings } from '@/app/settings'
import { bMapTransQQMap, qqMapTransBMap } from './maps'

/**
 * The name and the region code of a place, or both ends of a route. The start (`slat`, `slon`) is in GCJ-02, as the store has it. The
 * destination (`dlat`, `dlon`) is in BD-09, as the services send it.
 */
const FIELDS = ['name', 'adcode', 'slat', 'slon', 'sname', 'dlat', 'dlon', 'dname'] as const

export type MapOpenRequest = Partial<Record<(typeof FIELDS)[number], string | number>>
/** `open` searches for a place by its name, `openFeature` shows the subway map, `navigator` a route. */
export type MapOpenType = 'open' | 'openFeature' | 'navigator'
export type MapApp = 'gaode' | 'baidu' | 'tengxun'

type Links = Record<MapApp, Partial<Record<MapOpenType, (fields: ReturnType<typeof complete>) => string>>>

/** Fills missing fields with an empty text, and adds the start in BD-09 and the destination in GCJ-02. */
function complete(request: MapOpenRequest) {
  const fields = Object.fromEntries(FIELDS.map(field => [field, request[field] ?? ''])) as Required<MapOpenRequest>
  const { slat, slon, dlat, dlon } = fields
  const start = slat && slon ? qqMapTransBMap(slon, slat) : { lat: '', lng: '' }
  const end = dlat && dlon ? bMapTransQQMap(dlon, dlat) : { lat: '', lng: '' }
  return { ...fields, slatBd: start.lat, slonBd: start.lng, dlatGcj: end.lat, dlonGcj: end.lng }
}

const android: Links = {
  gaode: {
    open: to => `androidamap://poi?sourceApplication=korvena&keywords=${to.name}`,
    openFeature: to => `androidamap://openFeature?featureName=Subway&adcode=${to.adcode}&sourceApplication=korvena&page=Subway`,
    navigator: to =>
      `amapuri://route/plan/?slat=${to.slat}&slon=${to.slon}&sname=${to.sname}&dlat=${to.dlatGcj}&dlon=${to.dlonGcj}&dname=${to.dname}&dev=0&t=0`,
  },
  baidu: {
    open: to => `baidumap://map/place/search?query=${to.name}`,
    openFeature: () => 'baidumap://map/component?target=subway_page_openapi&comName=subway',
    navigator: to => `baidumap://map/direction?destination=name:${to.dname}|latlng:${to.dlat},${to.dlon}`,
  },
  tengxun: {
    open: to => `qqmap://map/search?keyword=${to.name}`,
    navigator: to =>
      `qqmap://map/routeplan?type=drive&from=${to.sname}&fromcoord=${to.slat},${to.slon}&tocoord=${to.dlatGcj},${to.dlonGcj}&to=${to.dname}&referer=${settings.mapKey}`,
  },
}

const iOS: Links = {
  gaode: {
    open: to => `iosamap://poi?sourceApplication=korvena&name=${to.name}`,
    openFeature: () => 'iosamap://openFeature?featureName=Subway&sourceApplication=korvena&page=Subway',
    navigator: to =>
      `iosamap://route/plan/?sname=${to.sname}&dname=${to.dname}&slat=${to.slat}&slon=${to.slon}&dlat=${to.dlatGcj}&dlon=${to.dlonGcj}&dev=0&t=0`,
  },
  baidu: {
    ...android.baidu,
    navigator: to =>
      `baidumap://map/direction?origin=name:${to.sname}|latlng:${to.slatBd},${to.slonBd}&destination=name:${to.dname}|latlng:${to.dlat},${to.dlon}`,
  },
  tengxun: android.tengxun,
}

/** The link that opens a map app for a request. `undefined` if the app has none. iOS needs it encoded. */
export function mapLink(platform: 'Android' | 'iOS', app: MapApp, opentype: MapOpenType, request: MapOpenRequest) {
  const links = platform === 'iOS' ? iOS : android
  const link = links[app][opentype]?.(complete(request))
  return platform === 'iOS' && link ? encodeURI(link) : link
}
