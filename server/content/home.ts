import type { Theme } from '../drawing/themes.ts'

/** Icon, title, a line of text, and the target. */
export const tiles: [icon: string, title: string, text: string, path: string][] = [
  ['ferris-wheel', '周末去哪儿', '展览·市集·亲子', 'pages/topicality2/tour/index/index?citycode={code}&city={city}'],
  ['houses', '入户专题', '条件、材料、进度', 'pages/topicality/index/index?id=2&city={code}'],
  ['briefcase', '找工作', '招聘会·考编·校招', 'pages/life/jobj/jobj?city={code}'],
  ['sun-behind-cloud', '看天气', '出门早准备', 'pages/tools/weather/index/index?city={code}'],
]

/** The same for the recruitment section, whose tiles are too small for a second line. */
export const jobTiles: typeof tiles = [
  ['handshake', '招聘会', '', 'pages/life/zhaopinhui/zhaopinhui?city={code}'],
  ['bus', '学开公交', '', '/job/gongjiao/'],
  ['books', '考编备考', '', 'pages/topicality/kgkb/index?city={code}'],
  ['shield', '求职防骗', '', '/job/fangpian/'],
]

/** `months`: the first and the last month in which the banner is shown. */
export const banners: [theme: Theme, title: string, text: string, path: string, months?: [number, number]][] = [
  ['school', '小一报名', '材料清单先备好', 'pages/topicality/subtopic/subtopic?id=51&city={code}', [1, 7]],
  ['park', '赏花地图', '这个季节看什么', 'pages/topicality/subtopic/subtopic?id=110&city={code}', [3, 5]],
  ['housing', '公租房认租', '新一批房源公告', '/banshi/gongzufang/'],
  ['festival', '灯光秀', '时间表和最佳观赏点', 'pages/topicality/subtopic/subtopic?id=111&city={code}'],
]

/** Banners above the guides. Their pictures have no text. */
export const guideBanners: [theme: Theme, title: string, path: string][] = [
  ['family', '新手爸妈看这里：出生一件事，一次办完', 'pages/topicality/vtl/vtl?h1_name=新生儿落户&city={code}'],
  ['housing', '租房也能提公积金，手机上就能申请', 'pages/topicality/vtl/vtl?h1_name=公积金提取&city={code}'],
  ['office', '来{city}工作？先把居住证办了', 'pages/topicality/vtl/vtl?h1_name=居住证&city={code}'],
  ['school', '孩子要上学了？从报名到录取，一步一步看', 'pages/project/ruxuezhinan/ruxuezhinan?city={code}'],
]

/**
 * The results of the university entrance exam: when and how to get them, the page for it, the guide, and the months in which this is shown.
 */
export const examScores: [stime: string, method: string, rukou: string, deal: string, months: [number, number]][] = [
  ['6 月 25 日前后', '省考试院的网站或小程序', '/edu/gaokaochengji/', '/edu/gaokaozhuanti/', [6, 7]],
]

export const hotWords = ['居住证', '公租房', '消费券', '港澳通行证', '社保', '公积金提取', '地铁', '小一报名', '九价疫苗', '入户', '招聘会', '灯光秀', '停水通知']

/** Pages of the app that a city recommends among its news. */
export const recommended: [theme: Theme, title: string, page: string][] = [
  ['weather', '出门前看一眼：{city}未来几天天气和生活指数', 'pages/tools/weather/index/index?city={code}'],
  ['housing', '想在{city}落户？条件、材料、名额都在这里', 'pages/topicality/subtopic/subtopic?id=102&city={code}'],
  ['festival', '{city}灯光秀时间表和最佳观赏点', 'pages/topicality/subtopic/subtopic?id=111&city={code}'],
]
