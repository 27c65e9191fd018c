/** Other apps that this app opens, with their package name (Android) and URL scheme (iOS). */
export const appNames: Record<string, [packageName: string, scheme: string]> = {
  wechat: ['com.tencent.mm', 'weixin://'],
  qq: ['com.tencent.mobileqq', 'mqq://'],
  gaode: ['com.autonavi.minimap', 'iosamap://'],
  baidu: ['com.baidu.BaiduMap', 'baidumap://'],
  tengxun: ['com.tencent.map', 'qqmap://'],
}
