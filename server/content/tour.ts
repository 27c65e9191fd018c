import type { Theme } from '../drawing/themes.ts'

/** The malls of every city. They are spread over its districts, except for the last one. */
export const MALLS = '云汇广场 星河里 锦悦城 万和天地 悦来荟 江湾里 时代里 环宇天地 金桂坊 喜悦汇 绿洲里 春风里 拾光里 半山天地 和悦汇 青禾里 海棠里 晴川汇 望岳天地 同乐坊 长乐汇 新街里 凤凰汇 百合天地 知春里'.split(' ')
export const MALL_INTROS = ['地铁口直达，负一层有一百二十家小吃', '屋顶花园能看见半座城，带孩子的人最多', '', '三层都是亲子店，母婴室每层都有', '老厂房改的街区，傍晚亮灯之后最好看', '工作日停车前两小时免费']

/** The shops of a mall, by what they sell. */
export const TENANTS = {
  shopping: ['慢纺生活', '木与布家居', '北方运动', '小满童装', '拾页书店', '晴天眼镜'],
  food: ['阿婆牛腩面', '山里火锅', '半糖茶铺', '海边小馆', '麦香面包房', '炭火食堂'],
  family: ['蹦跳星球', '小厨师烘焙屋', '彩虹积木馆', '海豚早教'],
}

export const CATEGORIES = {
  play: { name: '休闲玩乐', themes: ['food', 'festival', 'sea'] },
  qinziPark: { name: '亲子乐园', themes: ['family', 'park'] },
  mall: { name: '商场商圈', themes: ['shopping'] },
  sports: { name: '体育运动', themes: ['sports'] },
  artVenue: { name: '文化场馆', themes: ['culture'] },
} satisfies Record<string, { name: string; themes: Theme[] }>
export type Category = keyof typeof CATEGORIES

/** Places to play: category, kind, name, picture and a good reason to go there. */
export const MERCHANTS: [category: Category, kind: string, name: string, theme: Theme, intro: string][] = [
  ['play', '密室剧本', '第七夜剧本馆', 'culture', '六人成局，新手有人带，周末请提前一天约'],
  ['play', '手作体验', '泥巴时光陶艺', 'culture', '拉一只自己的杯子，烧好之后寄到家'],
  ['qinziPark', '室内乐园', '蹦跳星球蹦床公园', 'family', '一米二以下有单独的场地，袜子要自己带'],
  ['sports', '球类', '羽飞羽毛球馆', 'sports', '十二片场地，晚上七点到九点最难订'],
  ['play', '温泉汤泉', '云间汤泉', 'park', '十六个室外池，晚上人少，星星看得清楚'],
  ['qinziPark', '动物农场', '咩咩萌宠农场', 'park', '喂羊驼、挤羊奶，午饭就在地里摘'],
  ['sports', '水上冰雪', '冰点真冰滑冰场', 'sports', '第一次来的人有半小时免费教学'],
  ['play', '电玩桌游', '桌边时间桌游吧', 'family', '三百多款桌游，坐一下午只要一杯茶的钱'],
  ['qinziPark', '职业体验', '小小城市职业体验馆', 'family', '当一天消防员、医生和面包师'],
  ['sports', '户外', '岩点攀岩馆', 'sports', '从三米的墙开始，教练一对一系好绳子'],
  ['artVenue', '剧场书店', '城南小剧场', 'culture', '只有两百个座位，演员就在你旁边'],
  ['play', '手作体验', '银匠工作室', 'shopping', '两个小时打一对戒指，刻字不另收钱'],
  ['qinziPark', '室内乐园', '彩虹积木馆', 'family', '下雨天的好去处，大人可以在旁边看书'],
  ['sports', '水上冰雪', '蓝湾游泳馆', 'sea', '水温常年二十八度，周二上午换水'],
  ['artVenue', '剧场书店', '纸间书店', 'culture', '二楼靠窗的位置可以坐到晚上十点'],
  ['qinziPark', '动物农场', '田野草莓园', 'park', ''],
]
export const VENUE_KINDS: Record<string, [name: string, intro: string]> = {
  bwg: ['博物馆', '整点有讲解，先看镇馆之宝'],
  msg: ['美术馆', '二楼西侧的小展厅常常空着'],
  tsg: ['图书馆', '不用借书证也能坐一整天'],
  kjg: ['科技馆', '动手的展品最多，孩子不肯走'],
  jng: ['纪念馆', '安静地走一圈，大约一个小时'],
  sm: ['寺庙', '清早去，人少，钟声也好听'],
  qt: ['展览馆', '临时展览换得勤，去之前看一眼日程'],
}
export const SIGHT_HINTS = ['上午九点以前到，人最少', '从侧门进，少排二十分钟队', '工作日去，拍照不用等人', '走完一圈大约两小时，鞋要舒服', '逛累了，出门就有吃的']

export const KINDS = { shopping: '购物', food: '美食', family: '亲子', '': '休闲' }

/** The offers on the mobile site: title, picture, kind, price and former price. */
export const DEALS: [title: string, theme: Theme, kind: keyof typeof TENANTS | '', price: number, before: number][] = [
  ['{city}海洋馆亲子票（1大1小）', 'sea', 'family', 168, 260],
  ['云间汤泉双人日场票', 'park', '', 198, 398],
  ['山里火锅四人套餐，周末通用', 'food', 'food', 158, 268],
  ['蹦跳星球畅玩2小时', 'family', 'family', 39.9, 79],
  ['电影票2张，全市28家影院通兑', 'culture', '', 59.9, 100],
  ['北方运动满500减150券', 'sports', 'shopping', 9.9, 150],
  ['田野草莓园门票，含1斤草莓', 'park', 'family', 49, 88],
  ['炭火食堂单人自助烤肉', 'food', 'food', 79, 139],
  ['小满童装换季3折入场券', 'shopping', 'shopping', 5, 50],
  ['羽飞羽毛球馆场地2小时', 'sports', '', 45, 90],
  ['半糖茶铺买一送一券包', 'food', 'food', 9.9, 38],
  ['银匠工作室双人课，打一对戒指', 'shopping', '', 99, 198],
]
export const STUDY_TOURS: [title: string, theme: Theme, price: number][] = [
  ['小小消防员：走进消防站的半天', 'family', 98],
  ['夜访植物园：打着手电认植物', 'park', 128],
  ['博物馆里的考古课，亲手修一只陶罐', 'culture', 158],
  ['田野课堂：喂鸡、磨豆浆、自己做午饭', 'park', 168],
  ['观星营：一个晚上认识四季星空', 'family', 268],
  ['动手做一枚水火箭，看谁飞得高', 'school', 138],
]

/** The activities in malls: name, picture, time, how many weeks they continue after this one, stars, and a good reason to go there. */
export const ACTIVITIES: [name: string, theme: Theme | '', time: string, weeks: number, stars: number, why: string][] = [
  ['屋顶花园周末市集', 'festival', '周六、周日 14:00—21:00', 1, 5, '六十个摊位，手作、旧书和现烤的栗子'],
  ['恐龙骨架互动展', 'culture', '每天 10:00—21:00', 3, 5, '八米长的骨架会动，孩子可以拿小刷子挖化石'],
  ['宠物友好日：带上毛孩子逛街', 'park', '周六、周日 10:00—21:00', 0, 4, '全馆可以牵狗进店，一楼有免费洗澡体验'],
  ['中庭黑胶唱片交换会', '', '周日 14:00—18:00', 0, 3, '带一张来，换一张走，还有人现场修唱机'],
  ['亲子黏土课', 'family', '周六 15:00—16:00', 2, 4, '四岁以上都能做，材料免费'],
  ['街舞少年挑战赛', 'sports', '周六 19:00—21:00', 1, 4, ''],
  ['手冲咖啡节', 'food', '周六、周日 11:00—20:00', 0, 5, '二十家本地小店，一张票喝六杯'],
  ['绘本故事会', 'family', '周六 10:00—11:00', 4, 3, '免费，讲完可以把书借回家'],
  ['非遗剪纸体验', 'festival', '周日 15:00—17:00', 1, 4, '老师傅手把手教，第一次也能剪出窗花'],
  ['换季旧衣改造工坊', 'shopping', '', 0, 0, ''],
]

export interface BenefitDraft {
  name: string
  theme: Theme
  /** For followers only. */
  fans?: boolean
  /** 0: free, 1: by a draw, 2: with an immediate result, 3: to buy. */
  select: 0 | 1 | 2 | 3
  worth: number
  places: number
  signed: number
  /** Days from today until nobody can sign up any more, which is also the time of a draw. Below 0 it is over. */
  ends: number
  /** It ends in a few minutes instead. */
  soon?: boolean
  /** The position of its offer among the deals. */
  deal?: number
  /** The error code for a sign-up, if it always fails. */
  refusal?: number
  /** The result for the user of the simulated phone, who has signed up before. */
  had?: 'won' | 'used' | 'void' | 'lost'
  content: string
}
/** The benefits. They cover each way of signing up, and each refusal. */
export const BENEFITS: BenefitDraft[] = [
  { name: '{city}海洋馆亲子票（1大1小）', theme: 'sea', select: 1, worth: 260, places: 20, signed: 1326, ends: 3, deal: 0, content: '海洋馆当日门票两张，一位大人带一位一米五以下的孩子。白鲸表演每天两场，不另收费。' },
  { name: '手冲咖啡体验课，名额当场揭晓', theme: 'food', select: 2, worth: 128, places: 30, signed: 412, ends: 12, content: '九十分钟小班课，六个人一桌，喝三支豆子，走的时候带一包回家。' },
  { name: '田野草莓园家庭票', theme: 'park', select: 0, worth: 88, places: 50, signed: 37, ends: 9, deal: 6, content: '两大一小入园，每人可以摘一斤草莓带走，园里吃的不算。' },
  { name: '云间汤泉双人日场票，会员半价', theme: 'park', select: 3, worth: 398, places: 100, signed: 64, ends: 20, deal: 1, content: '早上十点到晚上六点，十六个室外池随便泡，含浴衣和一份简餐。' },
  { name: '城南小剧场周末喜剧票2张', theme: 'culture', select: 1, worth: 180, places: 10, signed: 873, ends: -2, had: 'won', content: '任选一个周六，晚上七点半开演，座位在第三到第五排。' },
  { name: '拾页书店阅读月卡', theme: 'school', select: 1, worth: 68, places: 15, signed: 240, ends: 1, soon: true, content: '一个月里二楼自习区随便坐，每天一杯热茶。' },
  { name: '岩点攀岩馆新手体验', theme: 'sports', select: 1, worth: 150, places: 12, signed: 655, ends: -6, had: 'lost', content: '教练一对一带着上墙，鞋和安全带都由馆里准备。' },
  { name: '泥巴时光陶艺双人课', theme: 'culture', select: 0, worth: 198, places: 20, signed: 96, ends: -12, had: 'used', content: '两个人各做一件，烧好之后寄到家。' },
  { name: '炭火食堂四人套餐', theme: 'food', select: 0, worth: 316, places: 8, signed: 509, ends: 6, refusal: 200307, content: '四荤四素一汤，周末也能用。这一期的名额已经满了，下个月再来。' },
  { name: '冰点真冰滑冰场通票', theme: 'sports', select: 0, worth: 90, places: 40, signed: 0, ends: 25, refusal: 200310, content: '不限时，含冰刀和护具。报名从下周一上午十点开始。' },
  { name: '老街坊早茶券', theme: 'food', fans: true, select: 0, worth: 58, places: 60, signed: 203, ends: 14, refusal: 200300, content: '工作日早上七点到九点，一盅两件。' },
  { name: '粉丝专享：电影首映礼2张', theme: 'culture', fans: true, select: 1, worth: 160, places: 30, signed: 1840, ends: 5, refusal: 200308, content: '比公映早三天看到，主创到场。' },
  { name: '粉丝专享：周末露营装备免费借', theme: 'park', fans: true, select: 0, worth: 299, places: 10, signed: 88, ends: 10, refusal: 200301, content: '帐篷、炉头、两把椅子，周五取，周一还。' },
  { name: '粉丝专享：少儿编程体验课', theme: 'school', fans: true, select: 0, worth: 199, places: 25, signed: 41, ends: 18, refusal: 200399, content: '七到十岁，两个小时做一个会躲避障碍的小车。' },
  { name: '粉丝专享：云间汤泉早鸟票', theme: 'park', fans: true, select: 1, worth: 128, places: 10, signed: 760, ends: -20, had: 'void', refusal: 200309, content: '上午十点以前入场。' },
]
