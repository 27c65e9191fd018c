/** The class for all notices for graduates. Links in the app have its number, 1711, so it must stay the first class. */
export const CAMPUS = '校园招聘'
/** The classes of notices. The app finds three of them by name. */
export const noticeClasses = [CAMPUS, '事业单位', '政府部门招聘', '国企央企招聘', '医院招聘', '社区招聘']

export interface Notice {
  /** "{count}" is the number of posts. */
  title: string
  /** The short name of a company, or another employer without a page. */
  unit: string
  kind: string
  /** Its age on Monday, in days. `time` is the registration: it begins and ends so many days from Monday, but not before the notice. */
  published: number
  time?: [start: number, end: number, until?: string]
  position: string
  exam?: string
  count: number
  pay?: string
  education?: string
  experience?: string
  condition: string
  way: string
  staff?: string
  trade?: string
  size?: string
  /** The rest of the text. */
  text: string
}

/** The notices of every recruiting city. */
export const notices: Notice[] = [
  {
    title: '{city}市第三人民医院公开招聘护理人员{count}名', unit: '市三院', kind: '事业单位', published: 0, time: [0, 12, '17:30'], position: '临床护士', exam: '护理岗位统一笔试', count: 48, pay: '9-13万元/年', education: '大专', experience: '全部',
    condition: '1990年1月1日以后出生，已取得护士执业资格或执业考试成绩合格证明', way: '将报名表和学历、资格证扫描件发送至 hr.zhang@{code}-h3.example.com，邮件标题写“姓名+学校+岗位”', staff: '编外合同制', trade: '医疗卫生', size: '1000人以上',
    text: '报名表在这里下载：[护理人员报名表（Word）](/files/护理人员报名表.docx)。\n笔试内容为基础护理学和急救常识，面试含静脉穿刺等操作。体检在本院进行，费用由医院承担。',
  },
  {
    title: '{city}图书馆招聘专业技术人员公告', unit: '{city}图书馆', kind: '事业单位', published: 0, time: [2, 9], position: '古籍修复', exam: '事业单位公开招聘考试', count: 3, pay: '15-20万元/年', education: '本科', experience: '1-3年',
    condition: '图书馆学、历史学、化学等专业，年龄在35周岁以下', way: '网上报名：https://www.{code}-library.example/zhaopin，照片不超过200KB', staff: '是', trade: '公共文化', size: '100-499人',
    text: '通过资格审查后还要参加实际操作测试，请自带常用工具。',
  },
  {
    title: '{district}教育局面向应届毕业生招聘教师{count}名', unit: '{district}教育局', kind: '政府部门招聘', published: 0, time: [0, 8, '18:00'], position: '中小学教师', exam: '教师招聘统一考试', count: 186, pay: '按公办教师标准', education: '本科', experience: '应届生',
    condition: '持相应学段教师资格证，普通话二级乙等以上（语文教师二级甲等）', way: '网上报名：https://www.{code}-edu.example/teacher', staff: '是', trade: '教育', size: '5000人以上',
    text: '笔试成绩和试讲成绩各占一半，同分时笔试高者优先。',
  },
  {
    title: '{city}水务集团{year}年社会招聘公告', unit: '市水务集团', kind: '国企央企招聘', published: 1, time: [-1, 10], position: '泵站运行工', count: 26, pay: '8-12万元/年', education: '大专', experience: '全部',
    condition: '机电、给排水等专业，持低压电工证的优先', way: '将简历发送至 zhaopin@{code}-water.example.com，一周内电话通知面试', staff: '否', trade: '供水供气', size: '1000-9999人',
    text: '录用后签订三年合同，试用期三个月，抢修轮值另有补贴。',
  },
  {
    title: '{city}公交集团定向培养驾驶员报名开始，学费全免', unit: '市公交集团', kind: '国企央企招聘', published: 2, time: [-2, 20], position: '定向培养驾驶员', count: 120, pay: '8-11K', education: '高中', experience: '全部',
    condition: '年龄22至50周岁，持 C1 驾照满一年，无严重交通违法记录', way: '每周二、周四 9:00-16:00，带身份证和驾照到集团培训中心一楼现场报名', staff: '否', trade: '公共交通', size: '10000人以上',
    text: '培训约四个月，期间每月发生活补贴。毕业后按家庭住址就近分配线路。',
  },
  {
    title: '{district}政务服务中心招聘窗口人员', unit: '{district}政务服务中心', kind: '政府部门招聘', published: 3, time: [8, 14], position: '窗口工作人员', count: 15, pay: '8万元/年', education: '大专', experience: '全部',
    condition: '普通话标准，每分钟打字六十字以上，会手语的优先', way: '', staff: '劳务派遣', trade: '政务服务', size: '100-499人',
    text: '报名方式将在资格审查细则公布后另行通知，请留意本页更新。',
  },
  {
    title: '{city}人才集团{year}年校园招聘', unit: '市人才集团', kind: '国企央企招聘', published: 4, time: [-4, 15], position: '管培生', count: 20, pay: '14-18万元/年', education: '硕士', experience: '应届生',
    condition: '专业不限，有学生工作或实习经历的优先', way: '网上投递：https://www.{code}-talent.example/campus', staff: '否', trade: '人力资源服务', size: '100-499人',
    text: '管培生在招聘、园区、公寓三个板块各轮岗四个月，由部门负责人一对一带教。',
  },
  {
    title: '{district}招聘社区工作者{count}名', unit: '{district}民政局', kind: '社区招聘', published: 5, time: [1, 11], position: '社区专职工作者', exam: '社区工作者招录考试', count: 42, pay: '9-11万元/年', education: '大专', experience: '全部',
    condition: '年龄18至40周岁，本地户籍或在当地居住满一年', way: '登录 https://www.{code}-mz.example/shequ 填写信息', staff: '否', trade: '基层治理', size: '100-499人',
    text: '持社会工作者职业资格证书的笔试加三分，退役军人加五分，两项不累计。',
  },
  {
    title: '{city}市档案馆公开选聘工作人员', unit: '{city}市档案馆', kind: '事业单位', published: 8, time: [-8, -3], position: '档案数字化管理', exam: '事业单位公开招聘考试', count: 4, pay: '15-18万元/年', education: '本科', experience: '3-5年',
    condition: '档案学、信息管理类专业，中共党员优先', way: '带身份证和学历证书，到市档案馆现场报名', staff: '是', trade: '公共文化', size: '20-99人',
    text: '报名已经结束，面试名单将于十个工作日内公布。',
  },
  {
    title: '{city}水务集团招聘水质检测人员', unit: '市水务集团', kind: '国企央企招聘', published: 11, time: [-11, -1, '12:00'], position: '水质检测员', count: 5, pay: '10-13万元/年', education: '本科', experience: '全部',
    condition: '化学、环境工程类专业', way: '将简历发送至 zhaopin@{code}-water.example.com', staff: '否', trade: '供水供气', size: '1000-9999人',
    text: '报名已经截止。通过初筛的应聘者会在三天内收到短信。',
  },
  {
    title: '{city}市第三人民医院招聘药师和检验技师', unit: '市三院', kind: '医院招聘', published: 6, time: [-5, 8], position: '药师', count: 9, pay: '10-16万元/年', education: '本科', experience: '1-3年',
    condition: '持初级以上职称，能参加夜班', way: '将简历和职称证书发送至 yaoxue@{code}-h3.example.com', staff: '编外合同制', trade: '医疗卫生', size: '1000人以上',
    text: '药师需要轮转门诊、住院和静配中心，每个岗位三个月。',
  },
  {
    title: '{city}图书馆招募周末故事会讲述人', unit: '{city}图书馆', kind: '事业单位', published: 9, position: '故事会讲述人', count: 12, education: '全部', experience: '全部',
    condition: '喜欢孩子，每月能来两次', way: '每场补贴两百元，到馆内少儿部填表，或拨打读者热线', staff: '志愿岗位',
    trade: '公共文化', text: '第一次讲述前有半天培训，绘本由图书馆准备。',
  },
  {
    title: '{city}水务集团面向高校毕业生招聘{count}人', unit: '市水务集团', kind: '国企央企招聘', published: 7, time: [-4, 13], position: '水务工程师', count: 16, pay: '12-16万元/年', education: '本科', experience: '应届生',
    condition: '给排水、环境工程、自动化专业，{year}年毕业，七月底前取得毕业证和学位证', way: '将简历和成绩单发送至 xiaozhao@{code}-water.example.com，邮件标题写“姓名+学校+专业”', staff: '否', trade: '供水供气', size: '1000-9999人',
    text: '入职后先在水厂和管网各实习三个月，再按意愿定岗。集团提供两年的青年宿舍。',
  },
]
