import { SITE_DOMAIN } from '../../src/app/settings.ts'

/** A city as those who write about it need it. */
export interface Place {
  citycode: string
  cityname: string
  /** As maps write it: "深圳市". */
  fullname: string
  province: string
  districts: string[]
}

const table: [citycode: string, cityname: string, province: string, districts: string][] = [
  ['bj', '北京', '北京市', '东城区 西城区 朝阳区 海淀区 丰台区 石景山区 通州区 顺义区 昌平区 大兴区 房山区'],
  ['cc', '长春', '吉林省', '南关区 宽城区 朝阳区 二道区 绿园区 双阳区'],
  ['cd', '成都', '四川省', '锦江区 青羊区 金牛区 武侯区 成华区 龙泉驿区 新都区 温江区 双流区 郫都区'],
  ['cq', '重庆', '重庆市', '渝中区 江北区 南岸区 沙坪坝区 九龙坡区 大渡口区 渝北区 巴南区 北碚区'],
  ['cs', '长沙', '湖南省', '芙蓉区 天心区 岳麓区 开福区 雨花区 望城区 长沙县'],
  ['dg', '东莞', '广东省', ''],
  ['fs', '佛山', '广东省', '禅城区 南海区 顺德区 三水区 高明区'],
  ['fz', '福州', '福建省', '鼓楼区 台江区 仓山区 马尾区 晋安区 长乐区'],
  ['gy', '贵阳', '贵州省', '南明区 云岩区 花溪区 乌当区 白云区 观山湖区'],
  ['gz', '广州', '广东省', '越秀区 海珠区 荔湾区 天河区 白云区 黄埔区 番禺区 花都区 南沙区 从化区 增城区'],
  ['hf', '合肥', '安徽省', '瑶海区 庐阳区 蜀山区 包河区 肥东县 肥西县'],
  ['huizhou', '惠州', '广东省', '惠城区 惠阳区 博罗县 惠东县 龙门县'],
  ['hz', '杭州', '浙江省', '上城区 拱墅区 西湖区 滨江区 萧山区 余杭区 临平区 钱塘区 富阳区 临安区'],
  ['jn', '济南', '山东省', '历下区 市中区 槐荫区 天桥区 历城区 长清区 章丘区'],
  ['km', '昆明', '云南省', '五华区 盘龙区 官渡区 西山区 东川区 呈贡区 晋宁区'],
  ['lz', '兰州', '甘肃省', '城关区 七里河区 西固区 安宁区 红古区'],
  ['nb', '宁波', '浙江省', '海曙区 江北区 北仑区 镇海区 鄞州区 奉化区'],
  ['nj', '南京', '江苏省', '玄武区 秦淮区 建邺区 鼓楼区 浦口区 栖霞区 雨花台区 江宁区 六合区'],
  ['qd', '青岛', '山东省', '市南区 市北区 黄岛区 崂山区 李沧区 城阳区 即墨区'],
  ['sh', '上海', '上海市', '黄浦区 徐汇区 长宁区 静安区 普陀区 虹口区 杨浦区 浦东新区 闵行区 宝山区 松江区'],
  ['suzhou', '苏州', '江苏省', '姑苏区 虎丘区 吴中区 相城区 吴江区'],
  ['sy', '沈阳', '辽宁省', '和平区 沈河区 大东区 皇姑区 铁西区 浑南区'],
  ['sz', '深圳', '广东省', '福田区 罗湖区 南山区 盐田区 宝安区 龙岗区 龙华区 坪山区 光明区'],
  ['tj', '天津', '天津市', '和平区 河东区 河西区 南开区 河北区 红桥区 西青区 津南区 滨海新区'],
  ['ty', '太原', '山西省', '小店区 迎泽区 杏花岭区 尖草坪区 万柏林区 晋源区'],
  ['wh', '武汉', '湖北省', '江岸区 江汉区 硚口区 汉阳区 武昌区 青山区 洪山区 东西湖区 江夏区 黄陂区'],
  ['wx', '无锡', '江苏省', '梁溪区 滨湖区 新吴区 锡山区 惠山区'],
  ['xa', '西安', '陕西省', '新城区 碑林区 莲湖区 雁塔区 未央区 灞桥区 长安区 高陵区'],
  ['xm', '厦门', '福建省', '思明区 湖里区 集美区 海沧区 同安区 翔安区'],
  ['zh', '珠海', '广东省', '香洲区 斗门区 金湾区 横琴合作区'],
  ['zs', '中山', '广东省', ''],
  ['zz', '郑州', '河南省', '中原区 二七区 金水区 管城回族区 惠济区 上街区'],
]

export const places: Place[] = table.map(([citycode, cityname, province, districts]) => ({
  citycode,
  cityname,
  fullname: `${cityname}市`,
  province,
  districts: districts.split(' ').filter(Boolean),
}))

/** Places that travel rules know, though the app does not serve them. */
export const NEIGHBOURS = [
  { cityname: '香港', citycode: 'hk' },
  { cityname: '澳门', citycode: 'mo' },
]
export const isNeighbour = (nameOrCode: string) => NEIGHBOURS.some(({ cityname, citycode }) => [cityname, citycode].includes(nameOrCode))

/** A city's districts by their position, as the job market and the weekend pages know them. */
export const areasOf = ({ districts }: Place) => districts.map((cityname, at) => ({ id: at + 1, cityname }))

/** The place with this code, short or full name; 深圳 for one that nobody knows. */
export const placeOf = (nameOrCode = '') =>
  places.find(place => [place.citycode, place.cityname, place.fullname].includes(nameOrCode)) ??
  places.find(place => place.citycode === 'sz')!

/** Puts the names of a city into a text: "{city}", "{code}", and "{district}" for one of its districts, by turns. */
export const localise = (text: string, { cityname, citycode, districts }: Place, turn = 0) =>
  text
    .replaceAll('{city}', cityname)
    .replaceAll('{code}', citycode)
    .replaceAll('{district}', districts[turn % districts.length] ?? cityname)

/** An address on a city's mobile site; that of 深圳 has no label of its own. */
export const mobileSite = (citycode: string, path: string) => `https://m.${citycode === 'sz' ? '' : `${citycode}.`}${SITE_DOMAIN}${path}`

const RECRUITING = ['bj', 'cd', 'dg', 'fs', 'gz', 'hz', 'huizhou', 'sh', 'suzhou', 'sz', 'wh', 'zh']
/** The cities in which the job market is open. */
export const recruiting = places.filter(({ citycode }) => RECRUITING.includes(citycode))
