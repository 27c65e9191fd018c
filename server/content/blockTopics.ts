import type { Theme } from '../drawing/themes.ts'

/**
 * The target of a link: "@" and words of an article's title, a page of the app, or a path on the city's mobile site. It is empty if there
 * is none. The texts have the placeholders of articles.
 */
export type Lead = string

type News = [title: string, text: string, lead?: Lead]
type Link = [title: string, lead: Lead]
export interface Entry {
  name?: string
  info: [label: string, content: string, lead?: Lead][]
  button?: Link[]
}
/** A table by its columns. */
export type Table = Record<string, (string | Link)[]>

/** The content of a block by its kind. `tabs` has several blocks of one kind. */
export interface Block {
  lunbotu?: [theme: Theme, title: string, lead: Lead][]
  article?: News[]
  rukou?: Entry[]
  func?: Link[]
  tab?: Table
  tabs?: Record<string, Omit<Block, 'lunbotu' | 'tabs'>>
}

interface Topic {
  name: string
  desc: string
  theme: Theme
  keyword: string[]
  back?: Link
  groups: [title: string, ...blocks: Block[]][]
}

const insurance: Topic = {
  name: '{city}医保专题',
  desc: '参保、看病报销、异地就医，{city}医保的事一页看懂',
  theme: 'medical',
  keyword: ['医保', '异地就医', '生育津贴', '门诊统筹'],
  back: ['去医保服务大厅', '/banshi/yibao/'],
  groups: [
    [
      '',
      {
        lunbotu: [
          ['medical', '{city}居民医保一年缴一次，别错过时间', '@居民医保一年缴一次'],
          ['family', '爸妈看病也能用你的医保：家庭共济怎么开通', '@家庭共济'],
          ['metro', '回老家看病，先花两分钟备案', '@异地就医备案'],
        ],
      },
    ],
    [
      '最新消息',
      {
        article: [
          ['门诊报销额度每年1月重新计算', '去年没有用完的统筹额度不会累计到今年，个人账户里的钱照常结转。', '@慢性病一次能开三个月的药'],
          ['{hospital}等医院可以“刷脸”结算', '在手机上激活医保码之后，挂号、缴费、取药都不用再带实体卡。'],
          ['异地就医备案的有效期延长', '长期在外地居住的参保人，备案后在参保地和居住地都能直接结算。', '@回老家看病能直接报销'],
          ['新生儿出生90天内参保，从出生当天起报销', '超过90天再办理的，从缴费后的次月开始报销。', '@新生儿怎样参加医保'],
        ],
      },
    ],
    [
      '看病怎么报销',
      {
        rukou: [
          {
            name: '普通门诊',
            info: [
              ['报销多少', '各市不同，大约是：在职职工在三级医院报60%，二级65%，社区医院75%；退休人员再高5个百分点。'],
              ['去哪里看', '有的城市要先在手机上选定一家社区医院，再按需要转诊。'],
              ['要带什么', '医保码或社保卡，直接在窗口结算，不用事后报销。'],
            ],
            button: [
              ['选定医院', '/banshi/yibao/'],
              ['定点药店', '/shenghuo/yaodian/'],
            ],
          },
          {
            name: '住院',
            info: [
              ['起付线', '社区医院{200-300}元，二级医院{400-500}元，三级医院{700-900}元。'],
              ['报销多少', '起付线以上、目录以内的费用，在职职工报销85%到95%。'],
              ['办理方法', '入院时出示医保码登记，出院当天直接结算，只付自己承担的部分。'],
            ],
          },
          {
            name: '异地就医',
            info: [
              ['先备案', '在医保小程序选择“异地备案”，填写就医城市和时间，当场生效。', '@医保办理指南｜异地就医备案'],
              ['忘了备案', '出院前补办仍可直接结算；已经自费的，保留发票和费用清单回{city}报销。'],
            ],
            button: [['备案入口', '/banshi/yibao/']],
          },
          {
            name: '慢性病门诊',
            info: [
              ['怎么认定', '带最近半年的病历到二级以上医院的医保办申请，三天后生效。', '@医保办理指南｜慢性病认定'],
              ['好处', '高血压、糖尿病等病种报销更多，一次可以开最多三个月的药。'],
            ],
          },
          { name: '生育', info: [['产检和分娩', '带上医保码，产检和分娩的费用在医院直接结算。上班的妈妈产后再申请生育津贴，20个工作日到账。', '@生育津贴']] },
          { name: '意外受伤', info: [['能不能报', '没有第三方责任的意外伤害可以报销；交通事故和工伤由责任方或工伤保险承担。']] },
        ],
      },
    ],
    [
      '常用入口',
      {
        func: [
          ['缴费记录查询', '/chaxun/shebao/'],
          ['定点药店查询', '/shenghuo/yaodian/'],
          ['医院预约挂号', '/shenghuo/guahao/'],
          ['家庭共济绑定', '@医保办理指南｜家庭共济'],
          ['医药费报销', '@医保办理指南｜医药费报销'],
          ['社保专题', 'pages/topicality/subtopic/subtopic?id=101&city={code}'],
        ],
      },
    ],
    [
      '不同人群看这里',
      {
        tabs: {
          上班族: {
            article: [
              ['缴费基数每年7月调整', '按上一年度的月平均工资确定，单位会统一申报。', '@缴费基数调整'],
              ['换工作时医保断了一个月，要紧吗？', '三个月内续上，缴费年限连续计算；断缴期间的门诊费用需要自费。', '@辞职之后社保断了'],
            ],
          },
          老人和孩子: {
            article: [
              ['老人和孩子参加居民医保，每年缴一次', '缴费期一般从每年9月开始，年底截止。', '@居民医保一年缴一次'],
              ['孩子看病可以刷父母的医保', '开通家庭共济之后，用父母个人账户的钱支付孩子自付的部分。', '@孩子看病能刷我的医保'],
            ],
          },
          灵活就业: { article: [['没有单位，也可以参加职工医保', '按月或按季缴费，档次自己选，医保和养老可以分开参保。', '@灵活就业怎么交社保']] },
        },
      },
    ],
    [
      '参保缴费',
      {
        tabs: {
          职工医保: {
            rukou: [
              { name: '第一次参保', info: [['谁来办', '由单位在入职后30天内办理，个人不用跑腿。']] },
              { name: '单位断缴了怎么办', info: [['先问单位', '单位可以补缴三个月以内的费用；离职的改为灵活就业身份续保。', '@辞职之后社保断了']] },
            ],
          },
          居民医保: {
            rukou: [
              { info: [['缴费时间', '每年9月到12月，新生儿、转学和退役的随时可以参保。'], ['每人每年', '四百元上下，各市不同。']], button: [['手机缴费', '/banshi/yibao/']] },
            ],
          },
        },
      },
    ],
    [
      '查询和办理',
      {
        tabs: {
          查询: { func: [['缴费记录', '/chaxun/shebao/'], ['附近药店', '/shenghuo/yaodian/'], ['办事网点', 'pages/tools/wangdian/index/index?city={city}&citycode={code}'], ['热线电话', '/shenghuo/dianhua/']] },
          办理: { func: [['异地就医备案', '@医保办理指南｜异地就医备案'], ['慢性病认定', '@医保办理指南｜慢性病认定'], ['生育津贴', '@生育津贴指南'], ['社保卡补领', '@社保卡']] },
        },
      },
    ],
    [
      '报销比例一览',
      {
        tab: {
          医院等级: ['社区医院', '二级医院', '三级医院'],
          排序: ['1', '2', '3'],
          在职: ['75%', '65%', '60%'],
          退休: ['80%', '70%', '65%'],
        },
      },
    ],
    [
      '去哪里办',
      {
        tabs: {
          医保窗口: { tab: { 地点: ['{district}行政服务大厅', '{district2}行政服务大厅', '市民中心医保专窗'], 时间: ['工作日 9:00-17:45', '工作日 9:00-17:45', '周六上午也办公'], 导航: [['查看', '/shenghuo/dianhua/'], ['查看', '/shenghuo/dianhua/'], ['查看', '/shenghuo/dianhua/']] } },
          医院医保办: { tab: { 医院: ['{hospital}', '{hospital2}', '{hospital3}'], 能办什么: ['慢性病认定、转诊', '异地结算、转诊', '生育登记、转诊'] } },
        },
      },
    ],
  ],
}

const airshow: Topic = {
  name: '珠海航展专题',
  desc: '时间、门票、交通和观展攻略，从{city}出发看这里',
  theme: 'festival',
  keyword: ['周末', '攻略', '火车站'],
  groups: [
    [
      '',
      {
        lunbotu: [
          ['festival', '双年的十一月，一起去珠海看飞行表演', ''],
          ['road', '开车还是坐城轨？出发前先看交通安排', '@周末'],
        ],
      },
    ],
    [
      '先了解这些',
      {
        rukou: [
          {
            name: '时间和地点',
            info: [
              ['时间', '逢双年的十一月举办，为期六天；前三天是专业观众日，后三天向公众开放。'],
              ['地点', '珠海国际航展中心，在金湾区珠海机场旁边。'],
            ],
          },
          {
            name: '门票',
            info: [
              ['怎么买', '只在官方渠道网上预售，实名购票，现场不设售票点。'],
              ['入场', '凭购票时登记的身份证原件入场，当天出场后不能再次进入。'],
              ['孩子', '身高1.2米以下的儿童由持票的成人带领，可以免费入场。'],
            ],
          },
          {
            name: '怎么去',
            info: [
              ['城轨', '坐到珠海机场站或珠海站，换乘免费的航展接驳巴士。'],
              ['自驾', '展馆周边道路在展期内限行，把车停到外围停车场，再换乘接驳巴士。', 'pages/topicality/xianxingchaxun/xianxingchaxun?city=zh'],
            ],
            button: [['买火车票', '/jiaotong/huoche/'], ['看天气', 'pages/tools/weather/index/index?city=zh']],
          },
        ],
      },
    ],
    [
      '飞行表演时间',
      {
        tab: {
          时段: ['10:00-12:00', '12:00-13:30', '13:30-15:00'],
          安排: ['特技飞行表演', '地面装备展示', '飞行表演第二场'],
          看点: ['跑道北侧视野最好', '室内展馆人少', '逆光，带上遮阳帽'],
        },
      },
    ],
    [
      '观展小贴士',
      {
        article: [
          ['耳塞、防晒和水是三件必需品', '战斗机低空通过时的声音超过100分贝，带孩子的请准备隔音耳罩。'],
          ['中午出入口最挤', '上午的表演结束后不要急着离开，先去室内展馆逛一圈。'],
          ['无人机不能带', '展馆周边二十公里是临时禁飞区，安检时也会要求寄存。'],
          ['拍照用长焦，快门不低于1/1000秒', '拍直升机时把快门放慢到1/125秒，旋翼才会“转”起来。'],
        ],
      },
    ],
    ['出发前查一查', { func: [['珠海天气', 'pages/tools/weather/index/index?city=zh'], ['珠海限行', 'pages/topicality/xianxingchaxun/xianxingchaxun?city=zh'], ['火车票', '/jiaotong/huoche/'], ['周末去哪儿', 'pages/topicality2/tour/index/index?city=zh']] }],
  ],
}

const booster: Topic = {
  name: '{city}新冠疫苗加强针专题',
  desc: '谁需要打、去哪里打、怎么预约',
  theme: 'medical',
  keyword: ['接种', '流感疫苗', '体检'],
  back: ['去疫苗预约', '/shenghuo/yimiao/'],
  groups: [
    [
      '接种须知',
      {
        rukou: [
          {
            info: [
              ['谁优先', '60岁以上的老人、有慢性病的人和医护人员。'],
              ['间隔', '距离上一针或上一次感染满6个月。'],
              ['费用', '免费，带上身份证。'],
            ],
            button: [['预约接种', '/shenghuo/yimiao/'], ['接种记录', 'pages/project/jiezhongjilu/jiezhongjilu?citycode={code}']],
          },
          { name: '哪些情况要推迟', info: [['先不要打', '正在发烧、慢性病急性发作或者对疫苗成分严重过敏的人，请先问医生。']] },
          { name: '打完之后', info: [['留观', '在接种点坐满30分钟再离开。'], ['常见反应', '手臂酸痛、轻微发热，一般两天内消失。']] },
        ],
      },
    ],
    ['接种点', { tab: { 门诊: ['{district}社区健康服务中心', '{district2}社区健康服务中心', '{hospital}'], 时间: ['周一至周六', '周二、周四、周六', '工作日下午'] } }],
    ['常用入口', { func: [['到苗通知', 'pages/project/daomiaotongzhi/daomiaotongzhi?citycode={code}'], ['接种点查询', 'pages/project/xinguanyimiao/jiezhongdian/jiezhongdian?citycode={code}'], ['各地接种记录', 'pages/project/jiezhongjilu/city-select/city-select'], ['九价疫苗', 'pages/project/jiujiayimiao/jiujiayimiao?citycode={code}']] }],
  ],
}

/** Topics by their slug. */
export const topics: Record<string, Topic> = { yibao: insurance, zhuhaihangzhan: airshow, xinguanyimiaojiaqiangzhen: booster, xinguanfeiyanyimiao: booster }
