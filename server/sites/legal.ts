/*
 * Builds the user agreement, the privacy policy and the list of SDKs as pages that are the same
 * for every city. The agreement is written here as plain text. The other two come from modules
 * under `src/pages/mine/aboutWe`, so a change there changes these pages too.
 */
import { str as privacyText } from '../../src/pages/mine/aboutWe/privacyText.ts'
import { sdks } from '../../src/pages/mine/aboutWe/sdks.ts'
import { here, link, prose, type Site } from './page.ts'

/**
 * Each line break ends a paragraph, so a long paragraph must stay on one line.
 */
const AGREEMENT = `
更新日期：2025年10月20日　生效日期：2025年10月28日
欢迎使用Korvena。本协议说明您使用Korvena应用和网页时，您与我们各自的权利和义务。您点击“我同意”或者开始使用服务，就表示接受本协议。
# 一、我们提供什么
Korvena为城市居民提供本地资讯、办事指南、生活工具、招聘信息和智能问答。多数功能无需登录，也不收费；涉及付费的服务会在付款之前写明价格。
办事指南根据政府部门和有关单位公开的信息整理。政策可能随时调整，请在出发之前以办理单位的最新公告为准。
# 二、您的账号
- 您可以用微信或Apple账号登录，并对账号下的操作负责。
- 请不要把账号转让、出租或借给他人。发现账号被盗用时，请尽快联系我们。
- 您可以随时在“我的—设置”中退出或注销账号。注销之后，收藏和订阅无法恢复。
# 三、使用时的约定
请不要利用Korvena从事以下行为：
- 发布违法、虚假、侮辱他人或者侵犯他人隐私的内容；
- 发布招聘诈骗、非法集资、传销等信息；
- 冒充政府部门、企业或者其他人；
- 用程序大量抓取内容，或者干扰服务的正常运行。
我们发现上述内容时，会删除内容、限制功能或者停用账号，并依法向有关部门报告。
# 四、您发布的内容
您发布的办事经验、图片和评论，版权仍然属于您。您允许我们在Korvena中免费展示、推荐和编排这些内容；您删除之后，我们停止展示。
# 五、我们的内容
Korvena的文字、图片、界面和程序受法律保护。您可以为个人使用而保存和分享文章，但不得用于商业目的。
# 六、招聘信息
求职者应当如实填写简历，招聘方应当如实填写职位并完成企业认证。我们会审核招聘方提交的材料，但无法保证每一条信息都准确。任何以面试、培训为名收取费用的要求，都请您拒绝并向我们举报。
# 七、第三方服务
您从Korvena打开的小程序、地图和第三方网页由它们的提供方负责。
# 八、责任的范围
我们会尽力保持服务稳定。由于网络故障、设备损坏、自然灾害等我们无法控制的原因造成的中断，我们会尽快恢复，并在法律允许的范围内免除责任。
# 九、协议的变更
协议有重大变更时，我们会提前通过弹窗或公告告诉您。变更之后您可以继续使用，也可以注销账号。
# 十、争议的解决
本协议适用中华人民共和国法律。发生争议时，先由双方协商；协商不成的，可以向被告所在地的人民法院起诉。
# 十一、联系我们
您可以在“我的—意见箱”留言，或者发送邮件到 service@korvena.com。`

export const agreement = (): Site => ({
  title: '用户服务协议',
  body: `<h1>Korvena用户服务协议</h1><article class="card prose">${prose(AGREEMENT)}</article>`,
})

/** The text has the styles of a printed document. With these rules it looks like all other pages. */
const readable = `
.policy p,.policy li{font:inherit!important;line-height:inherit!important;text-indent:0!important;text-align:left!important;margin-bottom:10px}
.policy ol{padding-left:22px}
.policy table{margin:4px 0 14px}
.policy td p{margin:0}
.policy a{word-break:break-all}`

export const privacyPolicy = (): Site => ({
  title: '隐私权政策',
  body: `<h1>Korvena隐私权政策</h1><article class="card policy">${here(privacyText)}</article>`,
  css: readable,
})

/**
 * The shared style gives links the colour of the text around them. `more` has its own colour here,
 * so that the link to a provider's policy can be seen as one.
 */
export const sdkList = (): Site => ({
  title: '第三方SDK共享清单',
  body: `<h1>第三方SDK共享清单</h1>
<p class="faint">为了实现定位、登录、分享等功能，Korvena接入了以下第三方SDK。更新日期：2025年10月20日</p>
${sdks
  .map(
    ({ name, purpose, data, provider, privacy }) => `<section class="card"><h2>${name}</h2><table>
<tr><th>使用目的</th><td>${purpose}</td></tr><tr><th>收集信息</th><td>${data}</td></tr>
<tr><th>提供方</th><td>${provider}</td></tr><tr><th>隐私政策</th><td>${link(privacy, '查看', 'more')}</td></tr></table></section>`,
  )
  .join('')}`,
  css: '.more{color:var(--accent-ink)}',
})
