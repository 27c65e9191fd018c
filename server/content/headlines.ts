import type { Theme } from '../drawing/themes.ts'

/** Most lead to an article of the mobile site, some to a page of the app. */
export type Headline = [theme: Theme, title: string, page?: string]

/** What a city's official accounts write. */
export const headlines = {
  life: [
    ['metro', '{city}地铁周末延长运营，这几条线路末班车更晚了'],
    ['park', '{district}新公园开园！大草坪、环湖步道、儿童乐园都在这里'],
    ['food', '藏在{district}老街里的 8 家早餐铺，街坊吃了二十年'],
    ['culture', '免费预约！{city}博物馆新展本周开幕'],
    ['weather', '{city}未来三天天气提醒：早晚温差大，出门带件外套', 'pages/tools/weather/index/index'],
    ['shopping', '{district}周末市集来了，120 个摊位逛到晚上十点'],
    ['road', '注意绕行！{district}这两条路今晚开始施工'],
    ['sports', '{city}又一批体育场馆免费开放，附时间和预约入口'],
    ['sea', '{city}看日落的 6 个地方，最后一个很少人知道'],
    ['festival', '{city}灯光秀最新时间表公布，这些位置看得最清楚', 'pages/topicality/subtopic/subtopic?id=111&city={code}'],
    ['family', '带娃去哪儿？{city}10 家免费科普馆整理好了'],
    ['metro', '{city}地铁新线有进展：{district}将新增 4 座车站'],
    ['park', '{city}最美绿道骑行路线，全程 18 公里不费力'],
    ['food', '{city}社区食堂地图更新，两荤一素不到 20 元'],
    ['culture', '{city}图书馆延长开放时间，自习座位这样约'],
    ['road', '{city}早高峰新增 6 条快速公交，{district}上班族有福了'],
    ['shopping', '{city}消费券明天上午十点开抢，最高减 200 元', 'pages/topicality/subtopic/subtopic?id=109&city={code}'],
    ['weather', '雷雨天气来袭！{city}这些路段容易积水'],
    ['park', '{district}花海进入最佳观赏期，附停车和交通指南'],
    ['sports', '{city}马拉松报名启动：名额、费用、路线一文看懂'],
    ['family', '{district}儿童友好公园改造完成，沙池和滑梯都换新了'],
    ['food', '夜里十一点还在排队！{district}夜宵街实测'],
    ['shopping', '{city}家电以旧换新补贴 15%，怎么申请？'],
    ['culture', '周末看什么？{city}剧院公益场门票 30 元起'],
  ],
  affairs: [
    ['office', '{city}居住证快到期了？手机上三步完成续签'],
    ['housing', '{city}新一批公租房开放认租：多少套、在哪里、怎么选', 'pages/topicality/subtopic/subtopic?id=103&city={code}'],
    ['medical', '{city}医保个人账户可以给家人用了，绑定方法看这里'],
    ['office', '{city}公积金提取新规下月实施，租房提取额度提高'],
    ['school', '{city}小学一年级报名材料清单，照着准备就行'],
    ['family', '{city}生育津贴怎么领？多久到账？一次讲清楚'],
    ['office', '港澳通行证续签不用跑大厅，{city}这些自助机 24 小时可办'],
    ['medical', '{city}九价疫苗最新到苗信息，{district}多个门诊可预约', 'pages/project/jiujiayimiao/jiujiayimiao'],
    ['road', '驾驶证到期前 90 天就能换，{city}线上办理全流程'],
    ['housing', '{city}首套房贷款利率有变化，月供能少多少？'],
    ['office', '{city}社保缴费基数调整，看看每月多扣多少'],
    ['school', '积分入学怎么算分？{city}各项加分标准整理'],
    ['family', '{city}婚姻登记可跨区办理，热门日期记得提早约'],
    ['medical', '异地就医备案两分钟搞定，{city}参保人请收藏'],
    ['road', '{city}小汽车摇号结果公布，中签后别忘了这件事'],
    ['office', '{city}高龄津贴发放标准更新，家有老人请转告'],
    ['housing', '租房合同备案有什么用？{city}租客能享受这些权益'],
    ['office', '个税汇算开始了，{city}人这几项扣除别漏填'],
    ['medical', '{district}新医院开诊，首批开放 20 个科室'],
    ['school', '{city}普通话考试本月报名，附各考点时间'],
  ],
  exams: [
    ['job', '{city}事业单位招聘 312 人，应届生可报'],
    ['school', '{city}中考体育评分标准公布，这项有变化'],
    ['job', '本周六！{district}大型招聘会，200 家企业现场面试', 'pages/topicality/subtopic/subtopic?id=107&city={code}'],
    ['school', '教师资格面试准考证可以打印了，{city}考点一览'],
    ['job', '{city}社区工作者招录公告，大专以上可报名'],
    ['school', '{city}高考适应性考试时间确定，考生留意'],
    ['job', '{city}技能补贴最高 6000 元，证书目录更新'],
    ['school', '成人高考报名倒计时，{city}报考条件和流程'],
  ],
} satisfies Record<string, Headline[]>

export type Subject = keyof typeof headlines
