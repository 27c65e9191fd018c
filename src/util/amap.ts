import { device, runtime, toast } from '@/platform'
import { mapLink, type MapOpenRequest } from './mapLinks'

type Request = MapOpenRequest & { city?: string }

/** Links that open Amap on Android. Callers give both ends of a route in Amap's own coordinates. */
const links = {
  bus: ({ city = '' }: Request) => `androidamap://bus?sourceApplication=korvena&city=${city}`,
  openFeature: (to: Request) => mapLink('Android', 'gaode', 'openFeature', to),
  route: () => 'amapuri://route/plan/t=1',
  open: (to: Request) => mapLink('Android', 'gaode', 'open', to),
  navigator: ({ slat = '', slon = '', sname = '', dlat = '', dlon = '', dname = '' }: Request) =>
    `amapuri://route/plan/?slat=${slat}&slon=${slon}&sname=${sname}&dlat=${dlat}&dlon=${dlon}&dname=${dname}&dev=0&t=0`,
}

/** Opens Amap. Does nothing on an iPhone, where Amap has other links: see `mapLink`. */
export function openMap(kind: keyof typeof links, request: Request = {}) {
  if (device.platform !== 'android') return
  if (runtime.hasApp('gaode')) runtime.openOutside(links[kind](request)!)
  else toast('您暂时没有安装高德地图')
}
