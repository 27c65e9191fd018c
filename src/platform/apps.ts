/** The other apps that `hasApp` looks for, with their package name (Android) and URL scheme (iOS). */
export const appNames = {
  wechat: ['com.tencent.mm', 'weixin://'],
  qq: ['com.tencent.mobileqq', 'mqq://'],
  gaode: ['com.autonavi.minimap', 'iosamap://'],
  baidu: ['com.baidu.BaiduMap', 'baidumap://'],
  tengxun: ['com.tencent.map', 'qqmap://'],
} satisfies Record<string, [packageName: string, scheme: string]>
export type OtherApp = keyof typeof appNames
