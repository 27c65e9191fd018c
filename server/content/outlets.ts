/** What every city has: a class of outlets, how each is called, where it stands, its hours, what it does and the guides to that. */
export interface OutletClass {
  classname: string
  /** "{city}", "{district}" (without its last letter: "{short}"), "{street}" and "{estate}" stand for names. */
  name: string
  /** One for each district, street or neighbourhood. */
  per: 'district' | 'street' | 'estate'
  hours: string
  work: string
  guides: string
}

const OFFICE = '周一至周五 9:00-12:00，14:00-17:45'
const SATURDAY = '周一至周五 9:00-17:45，周六 9:00-12:00'

const table: [classname: string, name: string, per: OutletClass['per'], hours: string, work: string, guides: string][] = [
  ['派出所', '{street}派出所', 'street', '周一至周六 9:00-17:30，报警24小时', '办理户口登记、迁移和注销，申领身份证，开具无犯罪记录证明，受理入户申请。', '身份证换领 新生儿落户 居住证申领'],
  ['公安局', '{city}市公安局{short}分局', 'district', '周一至周五 9:00-12:00，14:00-18:00；值班24小时', '受理报案和信访，办理户政、出入境、治安许可，审批户口迁入。', '户口迁入 身份证换领 港澳通行证续签'],
  ['街道办', '{street}街道办事处', 'street', OFFICE, '办理高龄津贴、低保申请、退役军人登记、老旧小区加装电梯备案。', '高龄津贴申请 居住证申领 灵活就业参保'],
  ['出入境', '{district}出入境办证大厅', 'district', SATURDAY, '受理护照、往来港澳通行证和往来台湾通行证的申请、换发与签注，大厅有自助签注机。', '护照首次申请 港澳通行证续签'],
  ['教育局', '{district}教育局', 'district', OFFICE, '受理入学咨询、转学、教师资格认定和校外培训机构投诉。', '小一报名 积分入学 转学办理'],
  ['民政局', '{district}民政局婚姻登记处', 'district', '周一至周六 9:00-12:00，14:00-17:00', '办理结婚、离婚登记和补领婚姻证件，请提前在网上预约。', '结婚登记预约 补领结婚证'],
  ['公证处', '{short}公证处', 'district', SATURDAY, '办理继承、委托、学历、婚姻状况和涉外公证，可上门为行动不便的老人服务。', ''],
  ['社保局', '{city}市社会保险管理局{short}分局', 'district', OFFICE, '办理参保登记、养老金申领、社保转移、生育津贴和工伤认定。', '社保转移 养老金申领 生育津贴 社保卡补办'],
  ['车管所', '{short}车管分所', 'district', '周一至周六 9:00-12:00，14:00-17:00', '办理驾驶证换证补证、机动车过户、上牌和年检标志核发。', '驾驶证换证 车辆年检 电动自行车上牌'],
  ['住房建设局', '{district}住房和建设局', 'district', OFFICE, '受理公租房申请、房屋租赁备案、物业纠纷和装修投诉。', '公租房申请 租房备案'],
  ['人力资源局', '{district}人力资源局', 'district', OFFICE, '办理失业登记、创业补贴、技能补贴，受理户口迁入和劳动仲裁。', '户口迁入 失业金申领 技能培训'],
  ['政府', '{district}人民政府', 'district', OFFICE, '接待来访，公开政府信息。具体业务请到行政服务大厅办理。', ''],
  ['行政服务大厅', '{district}行政服务大厅', 'district', SATURDAY, '一窗受理营业执照、居住证、社保、公积金和民政业务，有24小时自助区。', '个体工商户登记 居住证申领 公积金提取'],
  ['居委会', '{estate}居委会', 'estate', OFFICE, '开具居住情况说明，调解邻里纠纷，登记志愿者。', '高龄津贴申请'],
  ['社区', '{estate}社区党群服务中心', 'estate', '周一至周日 9:00-12:00，14:00-18:00', '提供儿童阅览、长者日间照料、法律咨询，代办居住登记。', '居住证申领 高龄津贴申请'],
]
export const outletClasses = table.map(([classname, name, per, hours, work, guides]): OutletClass => ({ classname, name, per, hours, work, guides }))

/** The streets of districts that residents know by name. */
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

/** The roads of these districts; elsewhere streets and roads share their names. */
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

export const streetsOf = (district: string) => streets[district]?.split(' ') ?? usualStreets
export const roadsOf = (district: string) => roads[district]?.split(' ') ?? usualStreets.map(name => `${name}路`)
export const estatesOf = (district: string) => estates[district]?.split(' ') ?? usualEstates
/** Whether the editors know a district's own names; of the usual ones each district has a few. */
export const isKnown = (district: string) => district in streets

export const hotWords: Record<string, string[]> = {
  网点: ['派出所', '社保局', '出入境', '车管所', '行政服务大厅', '民政局'],
  业务: ['入户', '居住证', '护照', '公积金', '驾驶证', '社保'],
}
