import type { Place } from '../places/cities.ts'

/** The real names of streets, in some districts. */
const streets: Record<string, string> = {
  'sz 福田区': '园岭 南园 福田 沙头 香蜜湖 梅林 莲花 华富 福保 华强北',
  'sz 罗湖区': '桂园 黄贝 东门 翠竹 南湖 笋岗 东湖 莲塘 东晓 清水河',
  'sz 南山区': '南头 南山 沙河 蛇口 招商 粤海 桃源 西丽',
  'sz 盐田区': '沙头角 海山 盐田 梅沙',
  'sz 宝安区': '新安 西乡 航城 福永 福海 沙井 新桥 松岗 燕罗 石岩',
  'sz 龙岗区': '平湖 坂田 布吉 南湾 吉华 横岗 龙城 龙岗 宝龙 园山 坪地',
  'sz 龙华区': '观湖 民治 龙华 大浪 福城 观澜',
  'sz 坪山区': '坪山 马峦 碧岭 石井 坑梓 龙田',
  'sz 光明区': '光明 公明 新湖 凤凰 玉塘 马田',
  'gz 越秀区': '北京 六榕 流花 洪桥 东山 农林 大塘 珠光 大东 梅花村',
  'gz 海珠区': '赤岗 新港 滨江 素社 海幢 南华西 江南中 昌岗 沙园 琶洲',
  'gz 荔湾区': '沙面 岭南 华林 多宝 昌华 逢源 龙津 金花 石围塘 花地',
  'gz 天河区': '五山 员村 车陂 沙河 石牌 天河南 林和 棠下 猎德 冼村',
  'gz 白云区': '景泰 松洲 同德 黄石 棠景 新市 三元里 同和 京溪 永平',
  'gz 番禺区': '市桥 沙头 东环 桥南 小谷围 大石 洛浦 石壁 钟村',
  'bj 东城区': '东华门 景山 交道口 安定门 北新桥 东四 朝阳门 建国门 东直门 和平里',
  'bj 西城区': '西长安街 新街口 月坛 展览路 德胜 金融街 什刹海 大栅栏 天桥 牛街',
  'bj 朝阳区': '建外 朝外 呼家楼 三里屯 左家庄 和平街 望京 酒仙桥 潘家园 八里庄',
  'bj 海淀区': '万寿路 羊坊店 甘家口 北太平庄 中关村 学院路 清河 上地 田村路 花园路',
  'bj 丰台区': '丰台 太平桥 新村 方庄 东高地 南苑 卢沟桥 马家堡',
}

/** The roads of these districts. In all other districts, the roads have the names of the streets. */
const roads: Record<string, string> = {
  'sz 福田区': '福华路 红荔路 彩田路 新洲路 福强路 梅林路 笋岗西路',
  'sz 罗湖区': '人民南路 宝安南路 文锦中路 翠竹路 太白路 深南东路',
  'sz 南山区': '南山大道 桃园路 学府路 南海大道 后海大道 留仙大道',
  'sz 盐田区': '深盐路 海山路 沙盐路 海景二路',
  'sz 宝安区': '宝民一路 前进一路 创业一路 西乡大道 宝安大道 松岗大道',
  'sz 龙岗区': '龙翔大道 龙岗大道 布龙路 吉华路 龙平西路 深惠路',
  'sz 龙华区': '梅龙大道 人民北路 民治大道 龙观大道 观澜大道',
  'sz 坪山区': '坪山大道 中山大道 深汕路 龙坪路',
  'sz 光明区': '光明大道 松白路 华夏路 长春路',
  'gz 越秀区': '中山五路 北京路 东风中路 环市东路 解放北路',
  'gz 海珠区': '江南大道中 昌岗中路 新港西路 宝业路',
  'gz 荔湾区': '中山七路 龙津中路 花地大道 芳村大道',
  'gz 天河区': '天河路 体育西路 黄埔大道西 中山大道 天府路',
  'gz 白云区': '白云大道北 广园中路 机场路 同和路',
  'gz 番禺区': '大北路 清河东路 德胜路 富华西路',
  'bj 东城区': '东四北大街 朝阳门内大街 和平里东街 安定门外大街',
  'bj 西城区': '西单北大街 德胜门外大街 广安门内大街 阜成门外大街',
  'bj 朝阳区': '朝阳门外大街 农展馆南路 望京西路 建国路',
  'bj 海淀区': '中关村大街 学院路 阜成路 西四环北路',
  'bj 丰台区': '丰台北路 方庄路 南三环西路 文体路',
}
const usualStreets = '人民 新华 建设 解放 中山 和平 文化 胜利 东风 向阳 滨河 友谊'.split(' ')
const usualEstates = '金桥 翠园 学府 幸福 望江 锦绣 朝阳 兴业 文华 长兴 康乐 丽景 永安 春晖 桃源 怡景 梧桐 荷塘 松涛 凤鸣'.split(' ')
const estates: Record<string, string> = {
  'sz 福田区': '岗厦 水围 渔农 福民 皇岗 下沙 上沙 沙尾 沙嘴 新洲 竹林 竹园 农园 香安 侨香 景田 景华 梅岭 紫荆 福中 上梅林 下梅林 梅亭 华强 滨江',
}

const key = ({ citycode }: Place, district: string) => `${citycode} ${district}`

/** The names of a district's streets, without "街道". */
export const streetsOf = (place: Place, district: string) => streets[key(place, district)]?.split(' ') ?? usualStreets
export const roadsOf = (place: Place, district: string) => roads[key(place, district)]?.split(' ') ?? usualStreets.map(name => `${name}路`)
export const estatesOf = (place: Place, district: string) => estates[key(place, district)]?.split(' ') ?? usualEstates
/** Whether the names of a district are real. All other districts have some of the usual names. */
export const isKnown = (place: Place, district: string) => key(place, district) in streets
