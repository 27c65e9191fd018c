/** Everyday words, and the official ones that the texts use. */
export const officialWords: [everyday: RegExp, official: string][] = [
  [/(新生儿|宝宝|孩子|小孩|娃).{0,3}(上户口|落户口?|入户)/g, '新生儿户口迁入'],
  [/驾照|驾驶本/g, '驾驶证'],
  [/丢失|丢了?|不见了?|掉了|弄没了?/g, '遗失'],
  [/入户|落户口?|迁户口?|上户口|户口迁移/g, '户口迁入'],
  [/公积金(能|可以|怎么|如何)*(提取|提|取|领)(出来|出)?|(提取|提|取|领)(出来|出)?公积金/g, '公积金提取'],
  [/电动车|电瓶车|电单车/g, '电动自行车'],
  [/失业救济金?|失业保险金/g, '失业金'],
  [/退休金|退休工资/g, '养老金'],
  [/领证|扯证/g, '结婚登记'],
  [/年审|验车|审车/g, '年检'],
  [/断缴|断交|断了?/g, '断缴'],
  [/过期|到期|期满/g, '到期'],
  [/续签|签注续期/g, '续签签注'],
  [/换证|换领|换发/g, '换领'],
  [/宝宝|小孩|娃/g, '孩子'],
  [/看病|治病/g, '就医'],
  [/改名字?|换名字/g, '姓名变更'],
  [/去玩|玩耍|遛娃/g, '玩'],
]

/** How people ask; it says nothing about the matter. */
export const asking =
  /请问|我想知道|想问一下|想问|怎么办理|怎么样|怎么办|怎么|怎样|如何|需要|什么|哪些|条件|材料|流程|手续|申请|多少钱|多少|费用|收费|多久|哪里|哪儿|在哪|去哪|哪个|可以|能不能|是不是|会不会|要不要|有没有|办理|应该|一下|现在|[吗呢啊呀吧的了要能想我你在去有没]/g

/** A question that names one of these is about nothing else. */
export const subjects = (
  '居住证 身份证 户口本 户口迁入 新生儿 无犯罪记录 姓名 社保卡 准考证 毕业证 护照 港澳通行证 台湾通行证 驾驶证 行驶证 公租房 公积金 失业金 养老金 生育津贴 ' +
  '结婚 离婚 年检 电动自行车 异地就医 慢性病 消费券 疫苗 居民医保 学位 幼儿园 摇号 图书馆 停车 限行'
).split(' ')

/** What the app has a page for. */
export const ownPages: { words: RegExp; title: string; answer: string; name: string; path: string }[] = [
  { words: /限行/, title: '{city}外地车限行怎么查？', answer: '各路段的限行时间不一样，出门前查一下最稳妥。早晚高峰请尽量绕开主干道。', name: '查限行时间和路段', path: 'pages/topicality/xianxingchaxun/xianxingchaxun' },
  { words: /找.{0,2}工作|招聘信息|招人/, title: '{city}怎么找工作？', answer: '可以按地点、工资和行业挑选岗位，简历写一次就能反复投递。', name: '看看正在招聘的岗位', path: 'pages/life/jobj/jobj' },
  { words: /办事网点|网点.*(哪|地址|电话)/, title: '{city}办事网点在哪里？', answer: '社保、公积金、出入境等窗口的地址、电话和上班时间都能查到，选一个离您近的。', name: '查附近的网点', path: 'pages/tools/wangdian/index/index' },
]

export const weatherWords = /天气|气温|带伞|(今天|明天|现在|等下|会不会|会).{0,4}(下雨|下雪|降温|冷|热)|(下雨|下雪)吗/

/** A friendly word for those who only want to talk. */
export const talk: { words: RegExp; title: string; answer: string }[] = [
  { words: /^(你好|您好|hello|hi|嗨|哈喽|在吗|早上好|中午好|下午好|晚上好)/i, title: '你好', answer: '您好呀，我是Nelo！{city}的办事、出行、入学和周末去处，都可以问我。直接说事情就好，比如“身份证丢了怎么办”。' },
  { words: /谢谢|多谢|感谢|辛苦了/, title: '谢谢', answer: '不客气，能帮上忙就好！还有别的事，随时来问我。' },
  { words: /你是谁|你叫什么|机器人/, title: '你是谁', answer: '我是Nelo，您在{city}的生活小助手。我会从办事指南、问答和本地资讯里替您找答案；找不到的，我会老实说，并记下来请小编补上。' },
  { words: /^(再见|拜拜|bye)/i, title: '再见', answer: '再见，祝您今天一切顺利！我们的对话会留在这里，下次下拉就能看到。' },
]

export const examples = ['身份证丢了怎么办？', '公积金怎么提取？', '周末带孩子去哪玩？']

/** Rules for travelling between cities. `{from}` and `{to}` are their names. */
export const travel = {
  leaving: '离开{from}不需要报备，不查验核酸证明。有发热、咳嗽等症状的，请先就医，暂缓出行。',
  risks: ['从低风险地区来{to}：自由通行，乘车时戴好口罩，做好个人防护。', '从中风险地区来{to}：到达后24小时内向社区报告，三天内做两次核酸检测，期间少去人多的地方。', '从高风险地区来{to}：请暂缓出行。已经到达的，马上联系社区，按要求居家健康监测七天。'],
  onArrival: ['到达后主动告诉所住的酒店或小区', '保留车票和行程记录', '有症状马上去发热门诊，不要自己吃药硬扛'],
  registering: '来{to}之前，建议提前一天在小程序上登记行程。住酒店的，由前台代为登记；住亲友家的，到社区说一声就可以。',
  places: [
    ['机场到达厅', '国际及港澳台航班出口', '入境人员由专车送到酒店，凭出境大厅发的二维码登记。'],
    ['口岸附近', '跨境货车司机停靠点', '司机请在指定停靠点休息，48小时内做一次核酸检测。'],
  ],
}
