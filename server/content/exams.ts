/**
 * Exams for posts in public service, the same for every city. "{region}" is its province, "{year}" the year, "{site}" its mobile site.
 * Days count from Monday: "{day+9}" is the Wednesday of next week, "{sat+9}" the first Saturday from then on, "{sun+9}" the Sunday after it.
 * So a registration that is open must end on "{day+7}" or later.
 */
export interface ExamDraft {
  name: string
  /** The province, or the whole country, if the exam isn't that of the city. */
  region?: string
  /** The dates for the lists of current exams. An exam without a date isn't in the list. */
  registration?: string
  exam?: string
  score?: string
  /** Where to find the results: an address or a text. */
  entrance?: string
  /** Set if the exam has no page here: the address of another page, or an empty text. */
  elsewhere?: string
  /** The data for its page, by the field of the API. */
  facts: Record<string, string>
  /** Its notices: the title, and the text before the schedule. */
  notices: [title: string, text: string][]
  schedule: [day: string, item: string][]
  subjects: [day: string, time: string, subject: string][]
  contacts: [title: string, url: string, time?: string][]
  tools: [title: string, path: string][]
  keywords: string[]
}

const TOOLS: ExamDraft['tools'] = [
  ['报名照片怎么裁剪到规定大小', '/job/kgkb/zhaopian.html'],
  ['历年分数线', '/job/kgkb/fenshuxian.html'],
  ['报名时常见的问题', '/job/kgkb/wenda.html'],
]

const REGISTRATION = {
  registration_condition: '具有中华人民共和国国籍，拥护宪法；具备岗位要求的学历、专业和资格条件，具体以职位表为准。',
  registration_age: '18周岁以上、35周岁以下；应届硕士、博士研究生放宽到40周岁以下。',
  registration_strategy: '{site}/job/kgkb/baoming.html',
  registration_info: '{site}/job/kgkb/cailiao.html',
}

/** The exam that is the same in all cities. */
export const NATIONAL_EXAM = '中央机关及其直属机构考试录用公务员'

export const exams: ExamDraft[] = [
  {
    name: '{year}年{region}公务员录用考试', region: '{region}', registration: '{day+-2}至{day+7}',
    facts: {
      type: '公务员',
      job_inquiry_time: '{day+-6}起',
      job_inquiry_entrance: '{site}/job/kgkb/zhiwei.html',
      job_quick_inquiry: '{site}/job/kgkb/xuangang.html',
      reduce_or_cancel: '{site}/job/kgkb/hejian.html',
      ...REGISTRATION,
      registration_age: '18周岁以上、38周岁以下；应届硕士、博士研究生放宽到43周岁以下。有的省不同，以公告为准。',
      registration_time: '{day+-2} 9:00 至 {day+7} 16:00',
      registration_entrance: '登录 {site}/job/kgkb/kaosheng.html 注册后报名',
      registration_num: '截至昨天18:00，{region}共有{40000-90000}人通过初审',
      registration_qualification_time: '提交后两个工作日内',
      registration_qualification_entrance: '{site}/job/kgkb/shencha.html',
      payment_time: '{day+-1} 9:00 至 {day+9} 24:00',
      payment_entrance: '审核通过后，在报名页面点击“缴费”',
      payment_fee: '每科45元，两科共90元',
      payment_policy: '{site}/job/kgkb/jianmian.html',
      payment_strategy: '{site}/job/kgkb/jiaofei.html',
      ticket_time: '{day+62} 9:00 至 {sat+67} 9:00',
      ticket_entrance: '{site}/job/kgkb/zhunkaozheng.html',
      ticket_strategy: '{site}/job/kgkb/dayin.html',
      exam_time: '{sat+67}、{sun+67}',
      exam_place: '{city}考区设{12-30}个考点，以准考证上的地址为准。\n考点附近停车位少，建议坐地铁或公交前往。',
      exam_place_strategy: '{site}/job/kgkb/kaodian.html',
      score_type: '笔试总成绩、行政职业能力测验、申论',
      score_time: '预计 {day+105}',
      score_way: '凭姓名和身份证号查询',
      score_entrance: '{site}/job/kgkb/chengji.html',
      score_strategy: '{site}/job/kgkb/hefen.html',
      health_time: '面试后两周内',
      health_list: '{site}/job/kgkb/tijianmingdan.html',
      health_level: '{site}/job/kgkb/tijianbiaozhun.html',
      health_strategy: '{site}/job/kgkb/tijian.html',
      interview_fractional_line_old: '{site}/job/kgkb/fenshuxian.html',
      interview_fractional_line: '笔试成绩公布后确定',
      interview_time: '预计 {sat+130} 起的两个周末',
      interview_list: '成绩公布后一周内，在报考单位的网站公示',
      admission_time: '面试和体检合格后公示5个工作日',
      admission_entrance: '{site}/job/kgkb/gongshi.html',
    },
    notices: [
      ['{year}年{region}公务员录用考试公告', '{region}今年统一组织公务员录用考试，省、市、县、乡四级机关同时招录。每人限报一个职位，报名、缴费和打印准考证都在网上办理。'],
      ['职位表已公布，{city}招录{600-1900}人', '{city}各级机关共招录{600-1900}人，其中四成职位面向应届毕业生。在“岗位快捷查询”里选学历、写专业，就能看到能报的职位。'],
      ['报名首日：这些职位还没有人报', '第一天过后，{city}还有{20-90}个职位无人报名，多在乡镇机关和基层执法队。专业性强、限定资格证书的职位竞争也小一些。'],
      ['哪些专业算“相近专业”？报考指南作了说明', '毕业证上的专业不在目录里时，看主要课程是否与职位要求的专业有一半以上相同。报名时上传成绩单，由招录机关认定，拿不准可以先打电话问。'],
    ],
    schedule: [['{day+-6}', '公布公告和职位表'], ['{day+-2}至{day+7}', '网上报名'], ['{day+-1}至{day+9}', '资格审查和缴费'], ['{day+62}', '开始打印准考证'], ['{sat+67}、{sun+67}', '笔试'], ['{day+105}', '公布笔试成绩']],
    subjects: [['{sat+67}', '9:00-10:30', '行政职业能力测验'], ['{sat+67}', '14:00-16:30', '申论'], ['{sun+67}', '9:00-11:00', '公安专业科目']],
    contacts: [['政策咨询', '12345（转人力资源）', '工作日 9:00-12:00，14:00-18:00'], ['报名系统技术支持', '12333'], ['各单位咨询电话', '{site}/job/kgkb/dianhua.html']],
    tools: TOOLS,
    keywords: ['招聘', '面试', '就业'],
  },
  {
    name: '{city}市社区工作者公开招聘', registration: '{day+0}至{day+8}',
    facts: {
      type: '社区工作者',
      registration_condition: '本市户籍，大专以上学历，专业不限。',
      registration_age: REGISTRATION.registration_age,
      registration_time: '{day+0} 9:00 至 {day+8} 17:30',
      registration_entrance: '带身份证、学历证书和两张一寸照片，到户籍所在的街道党群服务中心报名',
      payment_fee: '不收取任何费用',
      exam_time: '{sat+24}',
      exam_place: '考试前三天由街道短信通知',
    },
    notices: [
      ['{city}{120-420}个社区岗位公开招聘', '这次共招{120-420}人，分到各区的街道和社区。报名时选定街道，录用后一般在住处附近的社区工作。'],
      ['社区工作者的工资和晋升，一次说清楚', '工资由基本工资、岗位津贴和年终绩效组成，按工作年限和职业资格分档。满两年可以竞聘社区副职，考取社会工作者证书每月另有补贴。'],
    ],
    schedule: [['{day+0}至{day+8}', '现场报名'], ['{sat+24}', '笔试'], ['{sat+45}', '面试']],
    subjects: [['{sat+24}', '9:00-11:00', '综合知识与社区实务']],
    contacts: [['市民政局基层治理处', '12345（转民政）', '工作日 9:00-17:30']],
    tools: [],
    keywords: ['社区工作者', '招聘'],
  },
  { name: '{region}“三支一扶”计划招募', region: '{region}', registration: '{day+14}起', elsewhere: '', facts: {}, notices: [], schedule: [], subjects: [], contacts: [], tools: [], keywords: [] },
  {
    name: '{city}市事业单位公开招聘笔试', exam: '{sat+9}',
    facts: {
      type: '事业单位',
      ticket_time: '{day+-1} 9:00 至 {sat+9} 8:30',
      ticket_entrance: '{site}/job/kgkb/zhunkaozheng.html',
      exam_time: '{sat+9} 9:00-11:30',
      exam_place: '{venue}旁的市人事考试中心，以及{district}、{district2}的6所学校',
      exam_place_strategy: '{site}/job/kgkb/kaodian.html',
      score_type: '综合应用能力、职业能力倾向测验',
      score_time: '预计 {day+30}',
      score_way: '登录报名系统查询',
    },
    notices: [
      ['准考证开始打印，先核对照片和身份证号', '照片、姓名或身份证号有误，请在考试前三天联系市人事考试中心更正，当天不能改。'],
      ['开考30分钟后不能入场，这些物品不要带', '手机、手表、计算器和自带的草稿纸都要放在教室外。身份证和准考证缺一样就不能入场，请提前40分钟到达考点。'],
    ],
    schedule: [['{day+-1}', '开始打印准考证'], ['{sat+9}', '笔试'], ['{day+30}', '公布成绩']],
    subjects: [['{sat+9}', '9:00-11:30', '综合应用能力、职业能力倾向测验']],
    contacts: [['市人事考试中心', '12345（转人力资源）', '工作日 9:00-12:00，14:00-17:30']],
    tools: TOOLS,
    keywords: ['招聘', '面试'],
  },
  {
    name: '{city}市教师公开招聘考试', exam: '{sat+16}',
    facts: {
      type: '教师',
      ticket_time: '{day+12} 至 {sat+16}',
      ticket_entrance: '考前一周，凭短信里的链接打印',
      exam_time: '{sat+16} 9:00-11:00',
      exam_place: '以准考证为准',
      interview_time: '{sat+37} 起，分学科试讲10分钟',
      interview_list: '笔试后两周内，在市教育局网站公布',
    },
    notices: [
      ['{city}招聘中小学教师{260-900}名', '各区共招聘{260-900}名教师，小学语文、数学最多，心理健康和科学教师也有名额。录用后在本区服务满三年才能调动。'],
      ['试讲抽哪些课？各学科范围已公布', '试讲内容从现行教材的上册里抽取，准备30分钟，讲10分钟。教材和白纸由考点提供，不能带自己的教案。'],
    ],
    schedule: [['{sat+16}', '笔试'], ['{sat+37}', '试讲'], ['{day+57}', '体检']],
    subjects: [['{sat+16}', '9:00-11:00', '教育综合知识']],
    contacts: [['市教育局人事处', '12345（转教育）']],
    tools: TOOLS.slice(0, 1),
    keywords: ['招聘', '培训'],
  },
  {
    name: '{region}选调生招录', region: '{region}', score: '{day+0}起', entrance: '{site}/job/kgkb/chengji.html',
    facts: {
      type: '选调生',
      score_type: '笔试成绩和职位排名',
      score_time: '{day+0} 起，30天内可查',
      score_way: '凭姓名和身份证号查询',
      score_entrance: '{site}/job/kgkb/chengji.html',
      score_strategy: '{site}/job/kgkb/hefen.html',
      health_time: '{day+37} 至 {day+41}',
      health_level: '{site}/job/kgkb/tijianbiaozhun.html',
      interview_fractional_line: '综合管理类 {118-132} 分',
      interview_time: '{sat+14}、{sun+14}',
      interview_list: '{site}/job/kgkb/mianshi.html',
    },
    notices: [
      ['笔试成绩公布，{600-1200}人进入面试', '按招录人数的三倍，共有{600-1200}人进入面试。请在两天内登录报名系统确认，放弃的名额会依次递补。'],
      ['面试当天怎么安排？抽签、候考、计分', '早上抽签决定顺序，候考时手机统一保管。每人答三道题，共15分钟；七位考官去掉最高分和最低分后取平均分，当场公布。'],
    ],
    schedule: [['{day+0}', '公布笔试成绩'], ['{sat+14}、{sun+14}', '面试'], ['{day+37}', '体检']],
    subjects: [],
    contacts: [['成绩复核', '12345（转人力资源）', '{day+7} 前的工作日']],
    tools: TOOLS.slice(1),
    keywords: ['面试', '就业'],
  },
  { name: '{city}市公安局招聘警务辅助人员', score: '{day+-8}起', entrance: '短信通知', elsewhere: '{site}/job/kgkb/fujing.html', facts: {}, notices: [], schedule: [], subjects: [], contacts: [], tools: [], keywords: [] },
  {
    name: NATIONAL_EXAM, region: '全国', score: '{day+8}起', entrance: '{site}/job/gwyks/chengji.html',
    facts: {
      type: '公务员',
      score_type: '行政职业能力测验、申论和总成绩',
      score_time: '{day+8} 起',
      score_way: '凭姓名和身份证号查询',
      score_entrance: '{site}/job/gwyks/chengji.html',
      interview_fractional_line_old: '{site}/job/gwyks/huigu-2.html',
      interview_time: '{day+30} 至 {day+60}，由各招录机关安排',
      interview_list: '和笔试成绩同时公布，按招录人数的三到五倍确定，招录机关会电话通知本人',
    },
    notices: [], schedule: [['{day+8}', '公布笔试成绩和面试名单'], ['{day+30}', '面试开始']], subjects: [], contacts: [],
    tools: [...TOOLS, ['历年国考回顾', '/job/gwyks/']], keywords: ['面试', '就业'],
  },
]

/** Posts in public service in every city: office, post, number of people, education and subjects. */
export const publicPosts: [office: string, post: string, count: number, education: string, subjects: string][] = [
  ['{district}政务服务中心', '综合管理岗', 4, '大专', '不限专业'],
  ['{district}市场监督管理局', '基层执法岗', 3, '本科', '法学、食品科学、电子商务'],
  ['{district}财政局', '预算管理岗', 1, '本科', '会计学、财政学、审计学'],
  ['{district}人民法院', '书记员岗', 5, '大专', '法学、文秘'],
  ['{city}市人力资源和社会保障局', '综合文秘岗', 1, '本科', '汉语言文学、新闻学'],
  ['{city}市数据局', '信息管理岗', 2, '本科', '计算机类、电子商务'],
  ['{city}市交通运输局', '工程管理岗', 2, '本科', '土木工程、交通工程'],
  ['{city}市生态环境局', '环境监测岗', 1, '硕士', '环境科学、化学'],
]

/**
 * Companies that look for graduates in all cities: name, kind, posts, who may apply, when, and whether there are a notice and a page to
 * apply.
 */
export const campus: [name: string, kind: string, posts: string, graduates: string, time: string, links: string][] = [
  ['南方远景能源集团', '国企央企', '电气、储能、安全管理、财务', '{next}届本科及以上', '{day+-20}至{day+25}', 'notice apply'],
  ['华岭铁路建设局', '国企央企', '桥梁隧道、测量、机械、工程造价', '{next}届本科、硕士', '{day+-30}至{day+10}', 'notice apply'],
  ['东海远洋运输', '国企央企', '轮机、航运管理、物流、法务', '{next}届毕业生，轮机专业可为大专', '{day+-9}至{day+40}', 'notice apply'],
  ['中屿粮油', '国企央企', '食品科学、品控、采购、信息技术', '{next}届本科及以上', '长期', 'notice'],
  ['蓝橙网络', '大厂', '前端、后端、算法、产品、运营', '{next}届全球高校毕业生', '{day+-45}至招满为止', 'notice apply'],
  ['星河智能', '大厂', '大模型、机器人、芯片、供应链', '{next}届本科及以上', '{day+-15}至{day+30}', 'notice apply'],
  ['风筝地图', '大厂', '地理信息、数据、客户端开发', '{next}届及毕业两年内', '{day+-5}至{day+45}', 'apply'],
  ['木棉支付', '大厂', '风控、数据分析、安全、设计', '{next}届本科及以上', '{day+-25}至{day+12}', 'notice apply'],
  ['安途新能源汽车', '上市公司', '三电、底盘、工艺、海外销售', '{next}届本科、硕士', '{day+-12}至{day+33}', 'notice apply'],
  ['海纳芯半导体', '上市公司', '模拟设计、版图、测试、应用', '{next}届硕士，版图可为本科', '{day+-18}至{day+21}', 'notice apply'],
  ['青禾生物制药', '上市公司', '药学、质量、临床、注册', '{next}届本科及以上', '{day+-7}至{day+50}', 'apply'],
  ['白鹭乳业', '上市公司', '研发、生产、市场、管培生', '{next}届毕业生', '{day+-28}至{day+14}', 'notice apply'],
  ['万拓建设', '上市公司', '土木、给排水、暖通、造价', '{next}届本科及以上', '{day+-3}至{day+60}', 'notice'],
  ['汇民银行', '银行', '柜面、客户经理、金融科技', '{next}届本科及以上，专业不限', '{day+-10}至{day+20}', 'notice apply'],
  ['江湾城市商业银行', '银行', '信贷、审计、数据', '{next}届本科及以上', '{day+-22}至{day+10}', 'notice apply'],
  ['知行公益基金会', '', '项目专员、传播', '{next}届毕业生', '长期', ''],
]

/** News about the national exam. It opens a web page with `text`, a page of a mini program, or else the page about the exam. */
interface NationalDraft {
  title: string
  /** How many people are wanted. */
  count?: string
  /** Its age in days. */
  days: number
  page?: string
  text?: string
  /** A button on its page: the label and the path. */
  entrance?: [label: string, path: string]
  mini?: string
}

export const national: NationalDraft[] = [
  {
    title: '{year}年国考成绩查询时间和入口', days: 1, page: 'chengji', entrance: ['查询成绩', '/job/kgkb/chengji.html'],
    text: '# 什么时候能查\n笔试成绩{day+8}起公布，面试名单同一天公布。\n# 在哪里查\n点击下面的“查询成绩”，输入姓名和身份证号。第一天上午访问的人多，下午再查也一样。\n# 对成绩有疑问\n公布后七天内可以申请核对，只核对有没有漏评和加错分。',
  },
  { title: '{year}年国考笔试结束，面试名单这样公布', days: 4 },
  { title: '{year}年国考职位表一键筛选', count: '38100', days: 40, mini: 'zhiwei/index' },
  {
    title: '{year}年国考公告发布，应届生岗位占六成', count: '38100', days: 78, page: 'gonggao',
    text: '今年计划招录38100人，其中六成岗位面向应届毕业生。\n# 谁可以报\n- 18到38周岁，应届硕士、博士放宽到43周岁；\n- 大专以上学历，具体看职位表；\n- 在职公务员和现役军人不能报考。\n# 怎么报\n在考录专题网站注册，选择一个职位提交，审核通过后缴费确认。',
  },
  {
    title: '{last}年国考回顾：报名人数和热门职位', count: '39700', days: 420, page: 'huigu-1',
    text: '{last}年计划招录39700人，约有340万人通过资格审查，平均86人竞争一个职位。\n- 报名最多的是不限专业、不限工作年限的职位；\n- 税务系统招录最多，占六成以上；\n- 边远地区和专业要求高的职位，竞争比不到十比一。',
  },
  {
    title: '{before}年国考回顾：各省进面分数线', count: '39600', days: 700, page: 'huigu-2',
    text: '{before}年进入面试的最低分，多数省份的县级职位在110到125分之间，省会城市的职位在125到135分之间。\n- 中央机关本级的职位最高，一般要135分以上；\n- 西部和边境地区的职位低10到15分；\n- 题目难度每年不同，看排名比看分数更准。',
  },
]
