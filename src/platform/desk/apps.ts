import { profile } from './profile'

/** The apps that may be on the phone, by package name (Android) and URL scheme (iOS). */
export const apps: Record<string, string[]> = {
  wechat: ['com.tencent.mm', 'weixin://'],
  qq: ['com.tencent.mobileqq', 'mqq://'],
  gaode: ['com.autonavi.minimap', 'iosamap://'],
  baidu: ['com.baidu.BaiduMap', 'baidumap://'],
  tengxun: ['com.tencent.map', 'qqmap://'],
}

export const hasApp = (packageOrScheme: string) => profile.installed.some(name => apps[name]?.includes(packageOrScheme))
