/** Software of others that works inside the app, as the privacy policy and the SDK list name it. */
export interface Sdk {
  name: string
  purpose: string
  /** The personal data that it takes. */
  data: string
  provider: string
  /** Its provider's privacy page. */
  privacy: string
}

const OUR_LIST = 'https://www.korvena.com/sdk_list.htm'
const TENCENT = { provider: '深圳市腾讯计算机系统有限公司', privacy: 'https://privacy.qq.com/' }

const push = (maker: string, provider: string, privacy: string): Sdk => ({
  name: `${maker}推送SDK`,
  purpose: `在${maker}手机上送达您订阅的消息`,
  data: '设备型号、系统版本、推送标识、应用的安装与通知状态',
  provider,
  privacy,
})

export const sdks: Sdk[] = [
  { name: '页面统计SDK', purpose: '统计页面的访问次数，了解哪些内容对您有用', data: '设备型号、系统版本、页面路径、停留时长、网络类型', provider: '与我们签约的统计服务商', privacy: OUR_LIST },
  { name: '稳定性统计SDK', purpose: '发现闪退和卡顿，改进应用的稳定性', data: '设备型号、系统版本、运行内存状态、出错时的日志', provider: '与我们签约的统计服务商', privacy: OUR_LIST },
  { name: '高德地图SDK', purpose: '确定您所在的城市，显示附近的网点并规划路线', data: '位置信息、附近的无线网络信息、设备标识', provider: '高德软件有限公司', privacy: 'https://lbs.amap.com/pages/privacy/' },
  { name: '微信登录SDK', purpose: '让您用微信账号登录', data: '微信授权标识、昵称、头像', ...TENCENT },
  push('华为', '华为终端有限公司', 'https://consumer.huawei.com/cn/privacy/privacy-policy/'),
  push('小米', '小米科技有限责任公司', 'https://privacy.mi.com/all/zh_CN/'),
  push('OPPO', 'OPPO广东移动通信有限公司', 'https://www.oppo.com/cn/privacy/'),
  push('vivo', '维沃移动通信有限公司', 'https://www.vivo.com.cn/about-vivo/privacy-policy'),
  push('荣耀', '荣耀终端股份有限公司', 'https://www.honor.com/cn/privacy/privacy-policy/'),
  { name: '统一推送SDK', purpose: '在没有自带推送服务的手机上送达您订阅的消息', data: '设备型号、系统版本、推送标识、网络类型', provider: '与我们签约的推送服务商', privacy: OUR_LIST },
  { name: '应用框架SDK', purpose: '显示页面、读写本机数据、检查并安装资源更新', data: '设备型号、系统版本、应用版本、设备标识', provider: '与我们签约的框架服务商', privacy: OUR_LIST },
  { name: '微信开放SDK', purpose: '把文章和海报分享给微信好友或朋友圈，打开微信小程序', data: '微信的安装状态、您分享的内容', ...TENCENT },
  { name: 'QQ互联SDK', purpose: '把文章和海报分享给QQ好友', data: 'QQ的安装状态、您分享的内容、设备型号', ...TENCENT },
]
