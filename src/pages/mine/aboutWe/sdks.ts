/** Software of other companies inside the app. The privacy policy and the SDK list show it. */
interface Sdk {
  name: string
  purpose: string
  /** The personal data that it takes. */
  data: string
  provider: string
  /** Its provider's privacy page. */
  privacy: string
}

const TENCENT = { provider: '深圳市腾讯计算机系统有限公司', privacy: 'https://privacy.qq.com/' }

export const sdks: Sdk[] = [
  {
    name: '微信开放SDK',
    purpose: '让您用微信账号登录，把文章和海报分享给微信好友或朋友圈，打开微信小程序',
    data: '微信授权标识、昵称、头像、微信的安装状态、您分享的内容',
    ...TENCENT,
  },
  { name: '腾讯位置服务', purpose: '查询您所在位置的城市和地址', data: '位置信息', ...TENCENT },
  {
    name: 'Google Play服务定位SDK',
    purpose: '在装有该服务的安卓手机上确定您的位置',
    data: '位置信息、附近的无线网络信息',
    provider: 'Google LLC',
    privacy: 'https://policies.google.com/privacy',
  },
  {
    name: 'Firebase云消息传递SDK',
    purpose: '在装有Google服务的安卓手机上送达您订阅的消息',
    data: '推送标识、应用版本、手机品牌和型号、操作系统版本',
    provider: 'Google LLC',
    privacy: 'https://policies.google.com/privacy',
  },
  {
    name: 'Capacitor应用框架',
    purpose: '显示页面，使用您允许的手机功能',
    data: '不收集信息，只在您的手机上运行',
    provider: 'Drifty Co.',
    privacy: 'https://ionic.io/privacy',
  },
]
