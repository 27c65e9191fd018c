import type { Theme } from '../drawing/themes.ts'

export const categories = ['展览', '演出', '市集', '亲子', '运动', '讲座']

const FREE = '不用预约，直接入场'
const BOOK = '网上预约，凭身份证入场'
const BUY = '购票后凭二维码入场'

/**
 * The events of every city. The first day is counted from the Saturday of this week, so that events for a weekend are on one. The next
 * number is how many days it lasts, 0 for an open end. "{park}" and the like are places of the city, "{season}" and "{flowers}" depend on
 * the time of year.
 */
type Row = [category: string, title: string, place: string, hours: string, price: string, tags: string, from: number, days: number, text: string, method: string, theme: Theme]
const table: Row[] = [
  ['市集', '{park}{season}日花市', '{park}正门广场', '9:00—21:00', '免费', '免费', -8, 17, '{flowers}现场挑，傍晚六点后有舞狮巡游，最后一天下午开始降价。', FREE, 'festival'],
  ['展览', '老照片里的{city}：百年街景展', '{museum}二楼展厅', '9:00—17:00', '免费', '免费 需预约', -11, 48, '三百多张老照片，对着如今的街道看，每周六下午有老摄影师讲解。周一闭馆。', BOOK, 'culture'],
  ['运动', '{park}五公里晨跑', '{park}东门集合', '8:00—10:00', '免费', '免费', 0, 1, '早上八点出发，不计名次，跑完有热豆浆。前一晚会在群里通知是否因天气改期。', FREE, 'sports'],
  ['市集', '周末旧书与唱片市集', '{park2}草坪', '10:00—18:00', '免费', '免费', 0, 2, '七十多个摊位，可以带三本书来换。下雨就挪到旁边的连廊里。', FREE, 'park'],
  ['亲子', '周末自然课：认识{park2}的鸟', '{park2}科普小屋', '9:00—11:00', '每个家庭30元', '亲子 需预约', 0, 23, '周六、周日各一场，望远镜现场借，老师带着边走边看，适合6岁以上的孩子。', BOOK, 'park'],
  ['演出', '{city}交响乐团周末音乐会', '{city}音乐厅', '19:00—21:00', '80/180/380元起', '购票', 7, 1, '上半场圆舞曲，下半场中国作品。迟到的观众要等到曲间才能入场。', BUY, 'festival'],
  ['讲座', '换季怎么养护呼吸道：医生面对面', '{museum}报告厅', '14:00—16:00', '免费', '免费 需预约', 8, 1, '呼吸科医生讲半小时，留一小时给大家提问，可以带着检查报告来。', BOOK, 'medical'],
  ['展览', '恐龙来了：化石与复原骨架特展', '{city}会展中心', '9:00—18:00', '成人60元，儿童30元', '亲子 购票', 10, 62, '十二具真骨架，最长的十九米。展厅里有可以动手的挖掘沙池。', BUY, 'culture'],
  ['演出', '儿童木偶剧《三打白骨精》', '城南小剧场', '15:00—16:00', '50元，一米以下免票', '亲子 购票', 21, 9, '全长五十分钟，演完可以到后台摸一摸木偶。', BUY, 'family'],
  ['运动', '{city}城市徒步日：老城十公里', '{park2}出发', '9:00—15:00', '免费', '免费 需预约', 35, 1, '沿路六个打卡点，盖满章可以领一枚徽章。全程平路，推婴儿车也能走。', BOOK, 'sports'],
  ['展览', '{season}天的颜色：水彩新作展', '{museum}一楼', '9:00—17:00', '免费', '免费 需预约', 38, 0, '二十位本地画家的新作，周末下午可以坐下来一起画。周一闭馆。', BOOK, 'culture'],
  ['亲子', '小小消防员体验日', '{park}旁消防站', '9:00—12:00', '免费', '免费 亲子 需预约', 42, 1, '试穿消防服、坐消防车、学打绳结，每场限四十个孩子。', BOOK, 'family'],
  ['市集', '咖啡与面包生活节', '{park}湖边', '10:00—20:00', '免费', '免费', 49, 2, '五十家本地小店，自带杯子每杯减五元。', FREE, 'food'],
  ['讲座', '阳台种菜入门', '{museum}报告厅', '14:00—16:00', '免费', '免费 需预约', 56, 1, '从土和盆讲起，到场的人都能带走一小包种子。', BOOK, 'park'],
  ['演出', '老电影周末：四部经典', '城南小剧场', '14:00—20:00', '免费', '免费 需预约', 63, 2, '每天两部，放映之后有人讲当年拍摄的故事。', BOOK, 'festival'],
  ['运动', '家庭风筝赛', '{park}大草坪', '9:00—16:00', '免费', '免费 亲子', 70, 2, '比谁飞得稳、谁画得好，现场可以领空白风筝。', FREE, 'park'],
]
export const happenings = table.map(([category, title, place, hours, price, tags, from, days, text, method, theme]) => ({
  category,
  title,
  place,
  hours,
  price,
  tags: tags.split(' '),
  from,
  days,
  text,
  method,
  theme,
}))

/** The words for each season, from winter on. */
export const SEASONS = [
  { season: ['冬'], flowers: ['年桔、水仙和蜡梅'] },
  { season: ['春'], flowers: ['桃花、杜鹃和郁金香'] },
  { season: ['夏'], flowers: ['荷花、茉莉和绣球'] },
  { season: ['秋'], flowers: ['菊花、桂花和三角梅'] },
]
