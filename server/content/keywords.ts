/** The answers for some keywords: a short one, and the whole text of the group. */
interface KeywordGroup {
  id: number
  words: string[]
  short: string
  all: string
}

export const keywordGroups: KeywordGroup[] = [
  {
    id: 301,
    words: ['社保', '养老保险', '医保'],
    short: `<b>{city}社保常用入口</b>



<a href="{site}/chaxun/shebao/">查缴费记录</a>
<a href="{site}/banshi/shebao/">参保与转移</a>`,
    all: `<b>{city}社保常用入口</b>

<a href="{site}/chaxun/shebao/">查缴费记录</a>　<a href="{site}/banshi/shebao/">参保与转移</a>　<a href="{site}/banshi/yibao/">医保报销</a>



<b>断缴了怎么办？</b>

医保断缴三个月以内补上，待遇不受影响；养老保险按累计年限计算，换工作时记得让新单位及时接上。

<b>咨询电话</b>

12333（工作日 9:00 至 18:00）`,
  },
  {
    id: 302,
    words: ['公积金'],
    short: `<b>{city}公积金提取</b>

租房、购房、还贷都可以提取，多数业务手机上就能办。

<a href="{site}/banshi/gongjijin/">马上办理</a>`,
    all: `<b>{city}公积金提取</b>

<ul><li>租房：没有自有住房，每月可提一次</li><li>购房：签合同后三年内申请</li><li>还贷：每月自动转入还款账户</li></ul>



<a href="{site}/chaxun/gongjijin/">查余额</a>　<a href="{site}/banshi/gongjijin/">马上办理</a>`,
  },
  {
    id: 303,
    words: ['港澳通行证', '通行证', '签注'],
    short: `<b>港澳通行证续签</b>

本人持证到自助机办理，几分钟取证。

<a href="{site}/banshi/gangao/">查自助机地址</a>`,
    all: `<b>港澳通行证续签</b>

<ol><li>确认证件有效期在三个月以上</li><li>带上通行证和身份证到自助签注机</li><li>选择签注种类并缴费，当场取证</li></ol>



<a href="{site}/banshi/gangao/">查自助机地址</a>　<a href="{site}/chaxun/banzheng/">查办理进度</a>`,
  },
  {
    id: 304,
    words: ['入户', '落户', '户口'],
    short: `<b>{city}入户有哪些途径？</b>

人才引进、积分入户、投靠入户，先测条件再准备材料。`,
    all: `<b>{city}入户有哪些途径？</b>

<table><tr><th>途径</th><th>适合谁</th></tr><tr><td>人才引进</td><td>有学历、职称或技能证书</td></tr><tr><td>积分入户</td><td>长期居住并缴纳社保</td></tr><tr><td>投靠入户</td><td>配偶、子女或父母已入户</td></tr></table>



<a href="{site}/chaxun/ruhu/">查审核进度</a>`,
  },
  {
    id: 305,
    words: ['疫苗', '九价'],
    short: `<b>{city}疫苗到苗信息</b>

每周二、周五更新，先预约再到门诊。`,
    all: `<b>{city}疫苗到苗信息</b>

每周二、周五更新，先预约再到门诊。



接种后请在门诊留观 30 分钟。`,
  },
]
