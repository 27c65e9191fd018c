import type { Theme } from '../drawing/themes.ts'

/** A tab of a topic: its title, where its articles come from, and the keywords that choose them. */
export type Tab = [title: string, from: '指南' | '资讯' | '问答', words: string]

export interface ChildPlan {
  id: number
  /** A short name, for the list of all situations. */
  sname: string
  name: string
  /** Labels of services. */
  tools: string
  tabs: Tab[]
}

interface ParentPlan {
  id: number
  name: string
  /** A line below the name, in its picture. */
  text: string
  theme: Theme
  policy: string
  /** The class of the articles that it recommends, and the site type of those. */
  classid: number
  type: string
  children: ChildPlan[]
}

const about = (words: string, news = words): Tab[] => [
  ['办理指南', '指南', words],
  ['最新消息', '资讯', news],
  ['大家都问', '问答', words],
]

export const parentTopics: ParentPlan[] = [
  {
    id: 1,
    name: '{city}居住证',
    text: '申领、签注、换补都在这里',
    theme: 'housing',
    policy: '居住证每年签注一次，到期前30天内在手机上就能办。过期才补的，连续居住的年限从补办那天重新算。',
    classid: 6701,
    type: 'vtl',
    children: [
      { id: 12, sname: '首次办理', name: '{city}居住证办理', tools: '居住证 居住证状态 登记申请表 办事网点 新市民清单', tabs: about('居住证', '居住登记 社保') },
      { id: 13, sname: '签注续期', name: '{city}居住证签注', tools: '居住证状态 居住证', tabs: about('居住证', '租房 小区') },
      { id: 14, sname: '电子居住证', name: '{city}电子居住证', tools: '居住证状态', tabs: [] },
    ],
  },
  {
    id: 2,
    name: '{city}入户',
    text: '先看条件，再备材料',
    theme: 'housing',
    policy: '本科以上学历可以走人才引进，其他新市民可以按积分申请。社保和居住年限是积分的大头，中途断缴会扣分。',
    classid: 6701,
    type: 'vtl',
    children: [
      { id: 102, sname: '人才引进', name: '{city}人才引进入户', tools: '户口迁入 入户进度 学历认证 入户申请表 办事网点 居住证状态', tabs: about('户口迁入 入户 落户', '应届生 新市民') },
      { id: 27, sname: '积分入户', name: '{city}积分入户', tools: '户口迁入 入户进度 社保查询 居住证状态', tabs: about('户口迁入 入户 落户', '社保 新市民') },
      { id: 28, sname: '亲属投靠', name: '{city}投靠入户', tools: '户口迁入 入户进度 婚姻登记', tabs: about('户口迁入 新生儿落户 户口本', '新生儿') },
    ],
  },
  {
    id: 3,
    name: '{city}社保',
    text: '参保、转移、待遇一次看懂',
    theme: 'office',
    policy: '灵活就业人员可以按月或按季度缴费，自己选择档次。跨市换工作，养老保险年限合并计算，不用两头跑。',
    classid: 6702,
    type: 'vtl',
    children: [
      { id: 101, sname: '参保缴费', name: '{city}社保参保', tools: '社保服务 社保查询 医保服务 个税查询 办事网点 热线电话', tabs: about('社保参保 社保卡 社保') },
      { id: 31, sname: '跨市转移', name: '{city}社保转移', tools: '社保查询 社保服务', tabs: about('社保转移', '异地就医 社保') },
      { id: 32, sname: '领失业金', name: '{city}失业金申领', tools: '社保服务 热线电话', tabs: about('失业金', '失业金 技能培训 求职') },
    ],
  },
  {
    id: 4,
    name: '{city}安居',
    text: '公租房和公积金',
    theme: 'housing',
    policy: '公租房轮候名次每月更新一次。轮候期间地址、家庭成员有变化，请在30天内更新，以免错过认租。',
    classid: 6703,
    type: 'vtl',
    children: [
      { id: 103, sname: '申请公租房', name: '{city}公租房申请', tools: '公租房 公租房轮候 不动产登记', tabs: about('公租房', '小区 旧改 租房') },
      { id: 41, sname: '提取公积金', name: '{city}公积金提取', tools: '公积金提取 公积金余额', tabs: about('公积金提取', '租房 社保') },
    ],
  },
  {
    id: 5,
    name: '{city}升学',
    text: '从小一到高考，每一步都有提醒',
    theme: 'school',
    policy: '公办和民办学校同步报名。随迁子女凭居住证和社保记录申请，材料以各区教育局公布的清单为准。',
    classid: 13,
    type: 'edu',
    children: [
      { id: 51, sname: '小一报名', name: '{city}小学一年级报名', tools: '小一报名 学区查询 积分入学 学校名录 入学申请表', tabs: [['报名消息', '资讯', '小一报名 入学 积分入学'], ['大家都问', '问答', '入学'], ['开学准备', '资讯', '幼小衔接 一年级']] },
      { id: 104, sname: '小升初', name: '{city}小升初报名', tools: '初一报名 学区查询 学校名录', tabs: [['报名消息', '资讯', '小升初 学区'], ['开学准备', '资讯', '初中'], ['大家都问', '问答', '入学']] },
      { id: 105, sname: '中考', name: '{city}中考', tools: '中考报名 中考成绩 学校名录', tabs: [['考试消息', '资讯', '中考'], ['大家都问', '问答', '考试']] },
      { id: 106, sname: '高考', name: '{city}高考', tools: '高考报名 高考成绩 录取结果 普通话考试 自学考试', tabs: [['考试消息', '资讯', '高考 大学'], ['大家都问', '问答', '考试']] },
    ],
  },
  {
    id: 6,
    name: '{city}就业',
    text: '岗位、补贴和免费培训',
    theme: 'job',
    policy: '',
    classid: 1701,
    type: 'job',
    children: [
      { id: 107, sname: '招聘会', name: '{city}招聘会', tools: '找工作 热线电话', tabs: [['近期场次', '资讯', '招聘会'], ['正在招人', '资讯', '招聘 招考 医院招聘 司机']] },
      { id: 61, sname: '领补贴', name: '{city}就业补贴', tools: '社保服务 找工作', tabs: [['补贴政策', '资讯', '补贴 创业贷款'], ['免费培训', '资讯', '技能培训']] },
    ],
  },
  {
    id: 7,
    name: '{city}疫苗接种',
    text: '到苗信息与预约方法',
    theme: 'medical',
    policy: '老人和在校学生打流感疫苗，有的城市免费，先打电话问就近的社区健康服务中心。',
    classid: 1402,
    type: 'life',
    children: [
      { id: 108, sname: '九价疫苗', name: '{city}九价疫苗', tools: '九价疫苗 预约挂号', tabs: [['到苗消息', '资讯', '九价疫苗'], ['一起了解', '资讯', '两癌筛查 体检']] },
      { id: 72, sname: '儿童疫苗', name: '{city}儿童疫苗', tools: '疫苗预约 预约挂号', tabs: [['大家都问', '问答', '儿童疫苗 流感疫苗 复课证明'], ['看病不慌', '资讯', '夜间门诊 儿科']] },
      { id: 71, sname: '流感疫苗', name: '{city}流感疫苗', tools: '疫苗预约 附近药店', tabs: [['接种消息', '资讯', '流感疫苗'], ['看病不慌', '资讯', '夜间门诊 儿科']] },
    ],
  },
  {
    id: 8,
    name: '{city}消费补贴',
    text: '领券和以旧换新',
    theme: 'shopping',
    policy: '消费券领取后7天内有效，过期自动退回，可以参加下一轮。同一件家电只能享受一次补贴。',
    classid: 0,
    type: '',
    children: [
      { id: 109, sname: '消费券', name: '{city}消费券', tools: '生活频道 周末去哪儿 今日油价', tabs: [['领券消息', '资讯', '消费券 优惠'], ['去哪里花', '资讯', '早餐 夜宵 老街']] },
      { id: 81, sname: '以旧换新', name: '{city}以旧换新', tools: '消费券 垃圾分类', tabs: [['补贴标准', '资讯', '以旧换新 适老化'], ['旧物回收', '资讯', '旧物回收']] },
    ],
  },
  {
    id: 9,
    name: '{city}好去处',
    text: '花期、灯光和新展',
    theme: 'park',
    policy: '',
    classid: 1601,
    type: 'tour',
    children: [
      { id: 110, sname: '赏花', name: '{city}赏花地图', tools: '周末去哪儿 天气预报 停车缴费', tabs: [['去哪里看', '资讯', '公园 绿道'], ['怎么去', '资讯', '公交 停车']] },
      { id: 111, sname: '灯光秀', name: '{city}灯光秀', tools: '周末去哪儿 地铁线路 实时路况', tabs: [['时间表', '资讯', '灯光秀 夜景'], ['散场交通', '资讯', '末班车 夜班车'], ['顺路吃点', '资讯', '夜宵 老街']] },
      { id: 112, sname: '看展', name: '{city}展览', tools: '周末去哪儿 地铁线路', tabs: [['新展预约', '资讯', '展览'], ['演出', '资讯', '演出 话剧 剧场']] },
    ],
  },
]
