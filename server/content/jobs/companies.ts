import type { Theme } from '../../drawing/themes.ts'

/** "1" to "6": by resume, in a mini program, on a web page, by telephone, by messenger, in another mini program. */
type Way = [type: string, email: string]

interface More {
  /** A code of the age that is asked for, and how many people. */
  age?: number
  number?: number
  way?: Way
  /** Beside those of the company; see `jobTags`. */
  tags?: string
  stopped?: boolean
  files?: string[]
}

/** Name, position, pay ("15-25·14": thousands a month, months a year), education and experience; what one does and what one brings, part by part. */
export type Post = [name: string, position: string, pay: string, asks: string, duties: string, wants: string, more?: More]

export interface Company {
  name: string
  short: string
  logo: string
  industry: string
  /** Its kind, in a word. */
  kind?: string
  financing: string
  scale: string
  nature: string
  tags: string
  visited?: boolean
  /** The employer looks after the page. */
  own?: boolean
  reviewed?: boolean
  hours: string
  rest: string
  overtime: string
  intro: string
  site?: string
  photos: [theme: Theme, count: number]
  video?: boolean
  /** What all its jobs offer. */
  offers: string
  jobs: Post[]
  /** What a chain looks for in each district, "{district}". */
  branches?: Post[]
}

const OFFICE = { hours: '9:00-18:00', rest: '周末双休', overtime: '偶尔加班' }
const SHIFTS = { hours: '三班倒，每班8小时', rest: '每周休一天', overtime: '旺季加班有补贴' }

/** The employers of every recruiting city. */
export const companies: Company[] = [
  {
    name: '{city}云栈科技有限公司', short: '云栈科技', logo: 'laptop', industry: '计算机软件', financing: 'B轮', scale: '100-499人', nature: '民营企业',
    tags: '高新技术企业 按时发薪 女性友好', visited: true, own: true, ...OFFICE, site: 'https://www.yunzhan.example/', photos: ['office', 7], video: true, offers: '五险一金 周末双休 年终奖',
    intro: '云栈科技做仓库和工厂用的管理软件，客户大多是本地制造企业。\n团队一百五十人，六成是工程师。每季度有两天“不开会日”，用来还技术债。\n办公室离地铁站步行八分钟，一楼有食堂。',
    jobs: [
      ['Java开发工程师', 'Java', '15-25·14', '本科 3-5年', '负责仓储系统后端服务的设计与开发；和实施同事一起到客户现场排查问题；编写接口文档和单元测试', '熟悉 Spring Boot、MySQL 和消息队列；能把复杂的问题讲清楚；做过仓储或制造业项目的优先', { number: 3 }],
      ['C#上位机开发工程师', 'C#', '14-22·13', '本科 1-3年', '开发产线设备的上位机程序；对接 PLC、扫码枪和相机；到工厂配合调试，每月出差约五天', '熟悉 C# 和 WPF；了解 Modbus、OPC UA 等常用协议；动手能力强，不怕进车间', { number: 2, files: ['上位机开发岗位说明', '笔试题样例'] }],
      ['前端开发工程师', '前端开发', '12-20·14', '本科 1-3年', '负责管理后台和手持终端页面；优化老机型上的加载速度；维护团队的组件库', '熟悉 Vue 或 React；重视细节和可访问性；有开源作品请附链接'],
      ['测试工程师', '测试工程师', '9-14·13', '大专 1-3年', '编写测试用例并执行；跟踪缺陷直到关闭；搭建接口自动化测试', '熟悉常用测试方法；会写简单脚本；细心，有耐心', { tags: '有培训' }],
    ],
  },
  {
    name: '蓝橙网络科技（{city}）有限公司', short: '蓝橙网络', logo: 'tangerine', industry: '在线生活服务', financing: 'C轮', scale: '500-999人', nature: '民营企业',
    tags: '按时发薪 女性友好', own: true, hours: '10:00-19:00', rest: '周末双休', overtime: '弹性工作', site: 'https://www.lancheng.example/', photos: ['office', 5], offers: '五险一金 周末双休 带薪年假',
    intro: '蓝橙做本地生活预约平台，理发、洗车、修家电都能约。\n{city}是第三个上线的城市，目前服务四万多家小店。',
    jobs: [
      ['产品经理（商家端）', '产品经理', '18-30·15', '本科 3-5年', '负责商家端从需求到上线的全过程；每周至少走访两家小店；用数据验证每一次改版', '有 B 端或本地生活产品经验；逻辑清楚，文档写得短；愿意到店里站一天'],
      ['UI设计师', 'UI设计师', '10-16·14', '本科 1-3年', '负责客户端和活动页面的视觉设计；维护图标和插画规范；和开发一起走查还原度', '请附作品集；熟练使用 Figma；对字体和留白敏感'],
      ['用户运营实习生', '用户运营', '3-4', '本科 应届生', '整理用户反馈并分类；策划社群小活动；每周出一份数据小结', '每周到岗四天，至少三个月；表达清楚；表现好可以转正', { tags: '应届生可投 有培训', number: 4 }],
      ['在线客服（晚班）', '店铺客服', '5-7·13', '大专 全部', '处理顾客和商家的咨询与投诉；记录高频问题并反馈给产品；晚班 14:00-22:00，打车报销', '打字每分钟五十字以上；脾气好；没有经验可以带教', { age: 2, number: 6, tags: '有培训' }],
    ],
  },
  {
    name: '海纳芯半导体（{city}）有限公司', short: '海纳芯', logo: 'satellite-antenna', industry: '半导体/集成电路', financing: 'D轮及以上', scale: '500-999人', nature: '中外合资',
    tags: '专精特新 高新技术企业', visited: true, own: true, ...OFFICE, photos: ['office', 4], offers: '五险一金 周末双休 包吃 年终奖',
    intro: '海纳芯设计电源管理芯片，用在充电器、扫地机器人和电动自行车上。\n研发人员占七成，专利一百二十多项。',
    jobs: [
      ['嵌入式开发工程师', '嵌入式开发', '20-35·15', '硕士 3-5年', '负责充电芯片固件的架构设计，保证在输入电压 < 5V 时仍能稳定启动；编写底层驱动，包括 I2C、SPI、ADC 和看门狗，中断响应时间要求 < 20μs；和硬件同事一起定位偶发复位、纹波过大等疑难问题；搭建自动化回归测试，每次提交都在真实电路板上跑一遍；为客户的工程师提供技术支持，必要时到现场；撰写数据手册中与固件有关的章节，中英文各一份；参与下一代产品的需求评审，估算代码空间（目标 < 48KB）和功耗', '精通 C 语言，能读懂汇编；用过 ARM Cortex-M 或 RISC-V 内核；会看原理图，能熟练使用示波器和逻辑分析仪；熟悉常见充电协议的优先；有量产项目经验，经历过从样片到百万出货的完整周期；英语读写熟练'],
      ['硬件工程师', '硬件工程师', '16-28·15', '本科 3-5年', '负责参考设计的原理图和 PCB；完成电磁兼容测试与整改；编写应用笔记', '熟悉开关电源拓扑；会用 Altium Designer；有认证整改经验优先'],
      ['实验室技术员', '设备维护', '6-9·14', '大专 1-3年', '焊接样板、记录测试数据；维护温箱和电源等设备；管理元器件库存', '电子类专业；会焊 0402 封装；做事有条理', { number: 2, tags: '有培训' }],
    ],
  },
  {
    name: '{city}恒川精密制造有限公司', short: '恒川精密', logo: 'gear', industry: '机械设备', financing: '不需要融资', scale: '500-999人', nature: '民营企业',
    tags: '按时发薪 和谐劳动关系', visited: true, own: true, ...SHIFTS, photos: ['office', 3], offers: '五险一金 包吃 包住',
    intro: '恒川精密加工医疗器械和无人机的金属零件，厂房两万平方米，车间有空调。\n宿舍四人一间，有热水和独立卫生间，夫妻可以申请双人间。',
    jobs: [
      ['数控操作员', '数控操作员', '6-9', '中专/中技 1-3年', '操作加工中心并自检尺寸；按图纸更换刀具和夹具；保持机台清洁', '能看懂图纸；会用卡尺和千分尺；能接受两班倒', { age: 3, number: 15, tags: '急招' }],
      ['质检员', '质检员', '5-7', '高中 全部', '按标准抽检来料和成品；填写检验记录；发现异常及时隔离', '视力良好；认真负责；有三坐标经验的工资面议', { age: 3, number: 5, tags: '有培训' }],
      ['叉车工', '叉车工', '6-7', '初中及以下 1-3年', '负责车间和仓库之间的物料转运；检查叉车电量与安全装置；协助装卸', '持有效叉车证；驾驶平稳；无重大违章记录', { age: 3, number: 3, way: ['4', '400-820-1666'] }],
      ['工艺工程师', '工艺工程师', '10-15·13', '大专 5-10年', '编制加工工艺和程序；改善节拍和良率；带教新人', '精通 UG 或 Mastercam 编程；做过钛合金加工的优先'],
    ],
  },
  {
    name: '{city}南禾供应链有限公司', short: '南禾供应链', logo: 'delivery-truck', industry: '供应链', financing: 'A轮', scale: '100-499人', nature: '民营企业',
    tags: '按时发薪', own: true, ...SHIFTS, photos: ['road', 2], offers: '五险一金 包吃',
    intro: '南禾负责三百多家生鲜门店的夜间配送，自有冷藏车八十台。',
    jobs: [
      ['冷藏车司机（C1）', '货车司机', '8-11', '全部 1-3年', '每晚按固定线路配送十到十五家门店；核对数量和温度；行车前检查车辆', '持 C1 以上驾照，驾龄满两年；熟悉{city}道路；不抽烟优先', { age: 4, number: 10, tags: '急招', way: ['4', '400-880-2135'] }],
      ['夜班分拣员', '分拣员', '6-8', '全部 全部', '按订单分拣蔬菜水果；称重、贴标、装筐；保持分拣线整洁', '能适应 22:00 到次日 6:00 的夜班；手脚麻利；免费提供防寒服', { age: 3, number: 20, tags: '急招 包住' }],
      ['调度员', '调度员', '7-9·13', '大专 1-3年', '安排线路与车辆；处理晚点、退货等突发情况；统计每日准点率', '会用表格；说话干脆；做过物流调度的优先'],
    ],
  },
  {
    name: '{city}暖邻物业服务有限公司', short: '暖邻物业', logo: 'houses', industry: '物业管理', financing: '不需要融资', scale: '1000-9999人', nature: '民营企业',
    tags: '和谐劳动关系 按时发薪', hours: '8:00-20:00，做二休二', rest: '做二休二', overtime: '节假日三倍工资', photos: ['housing', 3], offers: '五险一金 包住',
    intro: '暖邻在{city}管理三十六个小区，业主满意度连续三年超过九成。',
    jobs: [
      ['小区保安', '保安', '5-6', '全部 全部', '负责门岗值守和夜间巡逻；登记访客和车辆；协助处理突发事件', '无犯罪记录；身体健康；退役军人优先', { age: 4, number: 12 }],
      ['物业管家', '物业管家', '6-8·13', '大专 1-3年', '负责约三百户业主的日常联系；跟进报修直到完成；每月走访二十户', '有亲和力；会处理邻里纠纷；会说本地话更好', { number: 4 }],
      ['维修电工', '电工', '7-9', '高中 3-5年', '维修公共照明和水泵；上门处理业主报修；记录设备台账', '持低压电工证；有物业经验优先；能值夜班', { age: 4, number: 3, way: ['5', 'nuanlin_hr'] }],
    ],
  },
  {
    name: '果小满（{city}）餐饮管理有限公司', short: '果小满', logo: 'bubble-tea', industry: '餐饮', financing: 'B轮', scale: '1000-9999人', nature: '民营企业',
    tags: '女性友好', own: true, hours: '排班制，每天6至9小时', rest: '月休六天', overtime: '按小时计薪', photos: ['food', 6], offers: '包吃 有培训',
    intro: '果小满卖现切水果茶，在{city}有四十二家门店，每家店都能看到后厨直播。',
    jobs: [
      ['茶饮店员（可兼职）', '咖啡茶饮师', '4-6', '全部 全部', '制作饮品并保持吧台整洁；接待顾客；盘点原料', '年满十八岁；能办健康证；周末和晚上有空的学生也可以', { age: 2, number: 30, tags: '可兼职 应届生可投' }],
      ['门店店长', '店长', '8-12·13', '高中 3-5年', '负责门店业绩、排班和食品安全；培养新店员；处理顾客投诉', '有两年以上餐饮带店经验；会看利润表；自律', { number: 3 }],
    ],
    branches: [['茶饮店员（{district}）', '咖啡茶饮师', '4-6', '全部 全部', '切水果、做饮品；接待顾客和外卖骑手；打烊前清洗设备', '年满十八岁；能办健康证；没有经验可以带教', { age: 2, number: 3, tags: '应届生可投' }]],
  },
  {
    name: '{city}灶台记餐饮有限公司', short: '灶台记', logo: 'pot-of-food', industry: '餐饮', financing: '未融资', scale: '100-499人', nature: '民营企业',
    tags: '按时发薪', hours: '10:00-14:00，17:00-21:30', rest: '月休四天', overtime: '不加班', photos: ['food', 0], offers: '包吃 包住',
    intro: '灶台记是一家开了十四年的家常菜馆，{city}每个区都有一家店。',
    jobs: [
      ['炒锅师傅', '厨师', '9-13', '全部 5-10年', '负责热菜出品；控制成本和损耗；每季度推出两道新菜', '会做本地家常菜；手脚快；带徒弟有津贴', { age: 4, number: 2 }],
      ['餐厅服务员', '服务员', '5-6', '全部 全部', '点单、上菜和收台；记住熟客的口味；协助收银', '勤快爱笑；有健康证；年龄大一点也欢迎', { age: 4, number: 4, way: ['4', '400-601-7788'] }],
    ],
    branches: [['餐厅店员（{district}）', '服务员', '5-6', '全部 全部', '迎客、点单和收台；打包外卖；开店前摆好桌椅', '勤快，说话和气；有健康证；住得近的优先', { age: 4, number: 2 }]],
  },
  {
    name: '{city}启点编程培训学校', short: '启点编程', logo: 'books', industry: '素质教育', financing: 'A轮', scale: '20-99人', nature: '民营企业',
    tags: '按时发薪', visited: true, hours: '周三至周日 10:00-19:00', rest: '周一、周二休息', overtime: '寒暑假加课', photos: ['school', 4], offers: '五险一金 有培训',
    intro: '启点教孩子用代码做游戏和小机器人，最小的学生六岁。',
    jobs: [
      ['少儿编程老师', '编程老师', '8-13·13', '本科 全部', '教授图形化编程和 Python 小班课；课后给家长写反馈；参与教具开发', '喜欢和孩子打交道；会一门编程语言；师范类专业优先', { number: 5, tags: '应届生可投' }],
      ['课程顾问', '课程顾问', '6-12', '大专 1-3年', '接待到店家长，安排试听；跟进续课；组织校区活动', '真诚，不夸大；有教育行业经验优先'],
    ],
  },
  {
    name: '{city}小树苗托育中心', short: '小树苗托育', logo: 'teddy-bear', industry: '学前教育', financing: '未融资', scale: '20人以下', nature: '民营企业',
    tags: '女性友好', hours: '7:40-17:30', rest: '周末双休', overtime: '不加班', photos: ['school', 3], offers: '五险一金 周末双休 包吃',
    intro: '小树苗是备案的普惠托育机构，照看一岁半到三岁的孩子，每班不超过十五人。',
    jobs: [
      ['托班老师', '幼儿教师', '6-8·13', '大专 1-3年', '组织一日活动；记录孩子的饮食和睡眠；每天和家长沟通五分钟', '持幼师资格证；有耐心；会弹琴或画画更好', { number: 2 }],
      ['保育员', '保育员', '4-6·13', '高中 全部', '协助孩子吃饭、午睡和如厕；消毒玩具和餐具；配合老师组织活动', '持保育员证，没有的可以报销考证费；干净细致', { age: 3, number: 2, tags: '有培训' }],
    ],
  },
  {
    name: '{city}仁安口腔门诊部', short: '仁安口腔', logo: 'tooth', industry: '口腔医疗', financing: '未融资', scale: '20-99人', nature: '民营企业',
    tags: '按时发薪 女性友好', hours: '9:00-18:30', rest: '月休六天', overtime: '不加班', photos: ['medical', 4], offers: '五险一金 包吃',
    intro: '仁安口腔有十二张牙椅，主治医生平均从业十一年。',
    jobs: [
      ['口腔护士', '口腔护士', '6-9·13', '大专 1-3年', '配合医生完成四手操作；器械消毒和登记；做术后回访', '持护士执业证；有口腔科经验优先；应届生可以从助理做起', { age: 2, number: 3, way: ['5', 'renan_dental'] }],
      ['前台接待', '前台', '5-7', '大专 全部', '接待和预约；解释收费和医保政策；整理病历', '形象整洁；普通话标准；会基本电脑操作', { number: 1, stopped: true }],
    ],
  },
  {
    name: '{city}市第三人民医院', short: '市三院', logo: 'hospital', industry: '医院诊所', kind: '公立医院', financing: '', scale: '1000-9999人', nature: '事业单位',
    tags: '事业单位 和谐劳动关系', visited: true, own: true, hours: '8:00-12:00，14:00-17:30', rest: '按科室排班', overtime: '按规定补休', photos: ['medical', 5], offers: '五险一金 带薪年假',
    intro: '市第三人民医院是三级甲等综合医院，开放床位一千二百张。',
    jobs: [
      ['病房护士（合同制）', '护士', '7-10·14', '大专 全部', '负责病房护理和医嘱执行；参加夜班轮转；协助带教实习生', '护理专业，已通过护士执业考试；身体健康；应届生可以报名', { age: 2, number: 40, tags: '应届生可投' }],
      ['门诊导诊员', '导诊', '4-5·13', '高中 全部', '引导患者挂号、缴费和取报告；维持候诊秩序；帮助老人使用自助机', '普通话流利；有耐心；能站立工作', { age: 3, number: 8 }],
    ],
  },
  {
    name: '{city}公共交通集团有限公司', short: '市公交集团', logo: 'bus', industry: '公共交通', kind: '市属企业', financing: '', scale: '10000人以上', nature: '国有企业',
    tags: '国有企业 和谐劳动关系', visited: true, own: true, ...SHIFTS, photos: ['road', 5], offers: '五险一金 包吃 带薪年假',
    intro: '市公交集团经营四百多条线路，全部使用纯电动车。',
    jobs: [
      ['公交驾驶员', '公交司机', '8-11·13', '高中 1-3年', '驾驶线路公交车并确保准点；行车前后检查车辆；帮助老人和孩子上下车', '持 A1 或 A3 驾照；没有的可以报名公司的定向培训，学费由公司承担；近三年无重大责任事故', { age: 4, number: 60, tags: '有培训 急招' }],
      ['充电站值守员', '充电站值守', '5-6·13', '高中 全部', '引导车辆充电；巡查充电桩并报修；做好交接班记录', '会用电脑；持低压电工证优先；能上夜班', { age: 4, number: 10 }],
    ],
  },
  {
    name: '{city}图书馆', short: '{city}图书馆', logo: 'books', industry: '公共文化', kind: '公共服务', financing: '', scale: '100-499人', nature: '事业单位',
    tags: '事业单位', own: true, hours: '9:00-21:00，分两班', rest: '周一闭馆', overtime: '不加班', photos: ['school', 4], offers: '五险一金 带薪年假',
    intro: '馆藏图书四百万册，每年接待读者三百多万人次。',
    jobs: [['图书管理员（劳务派遣）', '图书管理员', '4-6·13', '大专 全部', '图书上架和整理；解答读者咨询；协助组织讲座和故事会', '喜欢安静的工作；能搬动书箱；会写活动小结', { number: 6, tags: '应届生可投' }]],
  },
  {
    name: '{city}人才发展集团有限公司', short: '市人才集团', logo: 'graduation-cap', industry: '人力资源服务', kind: '市属企业', financing: '', scale: '100-499人', nature: '国有企业',
    tags: '国有企业 女性友好', own: true, ...OFFICE, photos: ['office', 3], offers: '五险一金 周末双休 带薪年假',
    intro: '市人才集团承办{city}的高校毕业生招聘季、人才公寓和职称评审服务。',
    jobs: [['招聘项目专员', '招聘专员', '8-12·14', '本科 1-3年', '组织校园招聘会，联系高校和企业；维护岗位信息；统计就业数据', '沟通能力强；能出差；熟悉活动执行', { number: 2 }]],
  },
  {
    name: '{city}水务集团有限公司', short: '市水务集团', logo: 'droplet', industry: '供水供气', kind: '市属企业', financing: '', scale: '1000-9999人', nature: '国有企业',
    tags: '国有企业 和谐劳动关系', own: true, hours: '8:30-17:30', rest: '周末双休', overtime: '抢修轮值有补贴', photos: ['sea', 3], offers: '五险一金 周末双休 包吃',
    intro: '市水务集团负责全市供水和污水处理，管网总长九千多公里。',
    jobs: [
      ['管网巡检员', '管网巡检', '6-8·14', '高中 全部', '骑电动车巡查管线和阀门井；发现漏水及时上报；配合夜间抢修', '身体健康，能在户外工作；会用手机上报问题', { age: 3, number: 12 }],
      ['水质检测员', '水质检测员', '7-10·14', '本科 全部', '采集水样并完成常规指标检测；维护实验室仪器；编写检测报告', '化学、环境类专业；持检验资格证优先；应届生可以报名', { number: 2, tags: '应届生可投' }],
    ],
  },
  {
    name: '{district}教育局', short: '{district}教育局', logo: 'school', industry: '政府机关', kind: '政府部门', financing: '', scale: '100-499人', nature: '政府机关',
    tags: '和谐劳动关系', hours: '9:00-12:00，14:00-18:00', rest: '周末双休', overtime: '不加班', photos: ['school', 2], offers: '五险一金 周末双休',
    intro: '{district}教育局管理当地公办中小学和幼儿园，教师招聘公告都在这里发布。',
    jobs: [],
  },
  {
    name: '{city}远帆跨境电子商务有限公司', short: '远帆跨境', logo: 'sailboat', industry: '跨境贸易', financing: 'A轮', scale: '100-499人', nature: '民营企业',
    tags: '按时发薪', visited: true, own: true, hours: '9:30-18:30', rest: '大小周', overtime: '大促期间加班', site: 'https://www.yuanfan.example/', photos: ['shopping', 4], offers: '五险一金 年终奖',
    intro: '远帆把户外灯具和露营装备卖到欧洲和北美，仓库设在三个国家。',
    jobs: [
      ['跨境电商运营', '跨境运营', '9-18·13', '大专 1-3年', '负责店铺选品、上架和广告投放；分析竞品和评论；处理账号异常', '英语四级以上；对数据敏感；有从零做起一个店铺的经历优先', { number: 5 }],
      ['外贸业务员（西班牙语）', '外贸业务员', '10-20', '本科 1-3年', '开发拉美客户；报价、跟单和售后；参加海外展会', '西班牙语或葡萄牙语流利；能适应时差；提成无上限', { number: 2, way: ['2', '#小程序://岗位直通车/Kf83hT2q|wx3f81c5d27a90be46'] }],
      ['海外客服专员', '店铺客服', '6-8·13', '大专 全部', '用英语邮件回复售后问题；整理退换货原因；配合运营改进说明书', '英语读写流利；细心；应届生可以报名', { number: 3, tags: '应届生可投' }],
    ],
  },
  {
    name: '{city}青禾会计师事务所', short: '青禾会计', logo: 'abacus', industry: '会计审计', financing: '不需要融资', scale: '20-99人', nature: '合伙企业',
    tags: '按时发薪 女性友好', hours: '9:00-18:00', rest: '周末双休', overtime: '年审季加班，淡季补休', photos: ['office', 2], offers: '五险一金 周末双休 带薪年假',
    intro: '青禾为六百多家小微企业做账和审计，合伙人亲自带新人。',
    jobs: [
      ['审计助理', '审计助理', '6-9·14', '本科 全部', '参与年报审计，编制底稿；盘点存货和固定资产；整理函证', '会计、审计类专业；在考注册会计师的优先，考试假照发工资；应届生可以报名', { number: 6, tags: '应届生可投 有培训' }],
      ['代账会计', '会计', '6-8·13', '大专 3-5年', '负责约四十家小企业的账务和报税；提醒客户按时提供票据；解答税务问题', '持初级会计证；熟悉小规模和一般纳税人申报', { number: 2 }],
    ],
  },
  {
    name: '安途新能源汽车（{city}）有限公司', short: '安途汽车', logo: 'automobile', industry: '新能源汽车', financing: '已上市', scale: '10000人以上', nature: '民营企业',
    tags: '上市公司 高新技术企业', visited: true, own: true, hours: '9:00-18:00', rest: '周末双休', overtime: '按项目进度', site: 'https://www.antu-auto.example/', photos: ['road', 6], offers: '五险一金 周末双休 包吃 年终奖',
    intro: '安途在{city}有研发中心和十一家体验店，去年交付新车二十八万台。',
    jobs: [
      ['电池系统工程师', '电池工程师', '25-45·16', '硕士 5-10年', '负责电池包结构与热管理设计；制定安全测试方案；支持量产爬坡', '材料、热能、车辆工程类专业；主导过至少一款电池包的量产；熟悉国标要求'],
      ['体验店销售顾问', '销售顾问', '8-20', '大专 全部', '接待顾客并安排试驾；讲解保险、牌照和充电；交车后持续回访', '持 C1 驾照；开朗诚信；没卖过车也可以', { age: 2, number: 18, tags: '有培训 应届生可投', way: ['3', 'https://www.antu-auto.example/jobs/sales'] }],
      ['新能源维修技师', '汽车维修', '8-13·13', '中专/中技 3-5年', '负责三电系统诊断和维修；使用诊断仪并填写工单；参加每月技术培训', '持低压电工证；有新能源车维修经验；能读懂电路图', { age: 3, number: 6 }],
    ],
  },
  {
    name: '{city}万拓建设工程有限公司', short: '万拓建工', logo: 'building-construction', industry: '建筑工程', financing: '不需要融资', scale: '500-999人', nature: '民营企业',
    tags: '按时发薪', hours: '8:00-18:00', rest: '月休四天', overtime: '按进度', photos: ['housing', 4], offers: '五险一金 包吃 包住',
    intro: '万拓做学校、医院和旧小区改造，在{city}有九个在建项目。',
    jobs: [
      ['土建施工员', '施工员', '8-12·13', '大专 3-5年', '负责现场进度、质量和技术交底；协调各班组；填写施工日志', '持施工员证；熟悉图纸和规范；能驻场', { number: 4 }],
      ['造价工程师', '造价工程师', '12-18·13', '本科 5-10年', '编制预算和结算；审核签证变更；参与投标', '持二级以上造价师证；熟练使用广联达；做过市政项目优先', { number: 1 }],
      ['安全员', '安全员', '7-10', '大专 1-3年', '每日巡查并督促整改；组织班前教育；管理安全资料', '持 C 类安全员证；原则性强', { number: 3, way: ['6', '#小程序://建安人才/Xw71mQ9d'] }],
    ],
  },
  {
    name: '光合映像文化传媒（{city}）有限公司', short: '光合映像', logo: 'clapper-board', industry: '短视频直播', financing: '天使轮', scale: '20-99人', nature: '民营企业',
    tags: '女性友好', own: true, hours: '10:30-19:30', rest: '周末双休', overtime: '拍摄日加班有补休', photos: ['festival', 5], offers: '五险一金 周末双休',
    intro: '光合映像拍城市、美食和手艺人，三个账号合计四百万粉丝。',
    jobs: [
      ['短视频编导', '短视频编导', '9-15·13', '大专 1-3年', '策划选题、写脚本并跟拍；根据数据调整节奏；维护拍摄对象的关系', '请附三条代表作；会讲故事；熟悉{city}的街巷'],
      ['视频剪辑师', '视频剪辑', '7-12·13', '大专 1-3年', '剪辑短片并完成调色、字幕；管理素材库；和编导一起打磨节奏', '熟练使用剪映或 Premiere；有网感也有分寸', { number: 2 }],
      ['带货主播', '主播', '0-0', '全部 全部', '直播讲解本地农产品和手工艺品；配合选品和试用；复盘每场数据', '普通话清楚；不说假话；薪资按场次和业绩面议', { age: 2, number: 3 }],
    ],
  },
  {
    name: '{city}暖阳家政服务有限公司', short: '暖阳家政', logo: 'broom', industry: '家政服务', financing: '未融资', scale: '100-499人', nature: '民营企业',
    tags: '按时发薪 女性友好', hours: '按订单安排', rest: '自由安排', overtime: '不加班', photos: ['housing', 2], offers: '有培训',
    intro: '暖阳有八百多位持证阿姨，每一单都有保险。',
    jobs: [
      ['月嫂', '月嫂', '10-18', '全部 1-3年', '照顾产妇和新生儿；做月子餐；记录喂养和睡眠', '持母婴护理证；有健康证；带过五个以上宝宝', { age: 4, number: 15, way: ['4', '400-606-5210'] }],
      ['日常保洁', '保洁', '5-8', '全部 全部', '按标准打扫住宅；使用公司配发的工具；礼貌待客', '勤快诚实；会骑电动车；可以只做上午或下午', { age: 5, number: 30, tags: '可兼职' }],
      ['养老护理员', '养老护理员', '6-9', '全部 全部', '协助老人起居和服药；陪同就医；每天给家属发一条消息', '有爱心；持护理员证，没有的免费培训；能住家的加两千', { age: 4, number: 10 }],
    ],
  },
  {
    name: '汇民村镇银行{city}分行', short: '汇民银行', logo: 'bank', industry: '银行', financing: '不需要融资', scale: '100-499人', nature: '股份制企业',
    tags: '女性友好 和谐劳动关系', own: true, hours: '8:30-17:30', rest: '周末轮休', overtime: '月末结账', site: 'https://www.huimin-bank.example/', photos: ['office', 3], offers: '五险一金 带薪年假 年终奖',
    intro: '汇民银行服务小微企业和社区居民，在{city}有十四个网点。',
    jobs: [
      ['综合柜员', '银行柜员', '6-9·15', '本科 全部', '办理存取款、开户和转账；核对凭证；帮助老年客户使用手机银行', '金融、会计类专业优先；应届生可以报名；无不良征信记录', { age: 2, number: 8, tags: '应届生可投', way: ['3', 'https://www.huimin-bank.example/careers'] }],
      ['小微客户经理', '客户经理', '9-18·15', '本科 1-3年', '走访商户并受理贷款申请；贷前调查与贷后回访；撰写调查报告', '熟悉{city}商圈；会开车；有信贷经验优先', { number: 3 }],
    ],
  },
  {
    name: '{city}星途机器人有限公司', short: '星途机器人', logo: 'robot', industry: '机器人', financing: '天使轮', scale: '20-99人', nature: '民营企业',
    tags: '高新技术企业', own: true, reviewed: false, ...OFFICE, photos: ['office', 1], offers: '五险一金 周末双休',
    intro: '星途做送餐和消毒机器人，去年搬进新的产业园。',
    jobs: [['算法工程师（导航）', '算法工程师', '25-40·14', '硕士 1-3年', '开发室内定位与路径规划算法；在真机上调参；撰写技术报告', '熟悉 SLAM 和 ROS；C++ 基础扎实；有竞赛或论文优先', { number: 2 }]],
  },
  {
    name: '{city}街坊便利连锁有限公司', short: '街坊便利', logo: 'convenience-store', industry: '超市便利店', financing: 'A轮', scale: '1000-9999人', nature: '民营企业',
    tags: '按时发薪 女性友好', own: true, hours: '早班 7:00-15:00，晚班 15:00-23:00', rest: '月休六天', overtime: '节假日三倍工资', photos: ['shopping', 3], offers: '五险一金 有培训',
    intro: '街坊便利在{city}有六十多家门店，卖早餐、日用品和水果，也代收快递。',
    jobs: [],
    branches: [['便利店店员（{district}）', '店员', '5-6·13', '全部 全部', '收银和补货；加热早餐；收发快递', '会用手机和收银机；能上早班或晚班；退休返聘也欢迎', { number: 2 }]],
  },
]
