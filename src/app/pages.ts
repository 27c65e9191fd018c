import type { Component } from 'vue'
import type { WindowStyle } from '@/platform/pages'

export const HOME = 'pages/index/index'
const JOBS = '/pages/life/jobj/jobj'

/** All pages of the app, by folder. Each has the details in which its window differs from the usual one. */
const table: Record<string, Record<string, WindowStyle>> = {
  'pages/index/': {
    index: { title: 'Korvena', name: '首页', bar: 'own', refresh: true, quitOnBack: true },
  },
  'pages/vtl/': {
    vtl: { name: '指南', bar: 'own' },
  },
  'pages/mine/': {
    mine: { name: '我的', bar: 'own' },
    'myCollect/myCollect': { bar: 'own', refresh: true },
    myFoot: { title: '我的足迹', refresh: true },
    subscribe: { title: '我的订阅', refresh: true },
    'aboutWe/aboutWe': { name: '关于我们', bar: 'own' },
    question: { title: '常见问题' },
    'aboutWe/privacyPolicy': { title: 'Korvena隐私权政策' },
    'aboutWe/uesrAgreement': { title: 'KorvenaAPP服务协议' },
    login: { name: '登录', bar: 'own' },
    'myCollect/scIndex': { title: '我的收藏', refresh: true },
    'myCollect/createFile': { title: '选择收藏夹名称' },
    'myCollect/selectFile': { title: '请选择收藏夹', refresh: true },
    'setting/setting': { title: '', name: '设置' },
    myShare: { title: '我的投稿', bottom: 200 },
    myMessage: { title: '个人信息收集清单', bottom: 200 },
    baseMessage: { title: '用户基本信息', bottom: 200 },
    processMessage: { title: '用户使用过程信息', bottom: 200 },
    sdkList: { title: '第三方SDK共享清单', bottom: 200 },
    'myShareDetail/myShareDetail': { title: '我的投稿' },
    'myShareDetail/deleteImg/deleteImg': { bar: 'own' },
  },
  'pages/city/': {
    city: { title: '城市列表' },
  },
  'pages/tools/': {
    'weather/index/index': { title: '天气预报', name: '天气预报', bar: 'own' },
    'commonQuery/commonQuery': { title: '常用查询' },
    'allServices/allServices': { name: '全部服务', bar: 'own' },
    'allServices/recently': { title: '最近使用', refresh: true },
    'hdcx/hdcx': { title: '活动查询', bar: 'own' },
    'hdcx/city/city': { title: '', name: '城市列表' },
    'wangdian/index/index': { title: '网点查询' },
    'wangdian/select/select': { title: '', name: '网点列表' },
    'wangdian/detail/detail': { title: '', name: '网点详情' },
    'wangdian/range/range': { title: '' },
  },
  'pages/search/': {
    search: { name: '搜索', bar: 'own' },
    moredata: {},
  },
  'pages/article/': {
    'detail/detail': { name: '文章', bar: 'own', refresh: true },
    'channel/channel': { title: '频道', name: '频道', bar: 'own' },
    'channel/list': { title: '指南' },
    'channel/lanmu': { title: '栏目' },
    'hotnews/hotnews': { title: '热点资讯' },
  },
  'pages/topicality/': {
    'index/index': { title: '专题过度页', bar: 'own' },
    'subtopic/subtopic': { name: '专题', bar: 'own', refresh: true },
    'vtl/vtl': { name: '办事指南' },
    'vtl/components/picture': { title: '分享长图' },
    'xianxingchaxun/xianxingchaxun': { name: '限行查询' },
    'zhuanti/zhuanti': { name: '专题' },
    'kgkb/index': { title: '考公考编' },
    'kgkb/detail': { title: '考公考编' },
    'xiaozhao/index': { bar: 'own' },
  },
  'pages/wenda/': {
    wenda: { title: '问答' },
  },
  'pages/webview/': {
    webview: {},
    ztwebview: { name: '网页' },
  },
  'pages/login_temp/': {
    login_temp: { name: '登录', bar: 'own' },
  },
  'pages/guide/': {
    guide: { bar: 'none' },
  },
  'pages/currency/': {
    currency: { title: '', name: '专题' },
  },
  'pages/work-strategy/': {
    'index/index': { bar: 'own', bottom: 50 },
    'structured/structured': { title: '', bar: 'own' },
    'index/exper-share-area/exper-share-area': {},
    'index/exper-share-area/text-details/text-details': { bar: 'own' },
    'index/exper-share-area/post-exper/post-exper': { bar: 'own' },
  },
  'pages/feedback/': {
    feedback: { title: '', name: '意见箱' },
  },
  'pages/robot/': {
    robot: { title: 'Korvena智能客服' },
  },
  'pages/project/': {
    'xinguanyimiao/xinguanyimiao': { name: '新冠疫苗' },
    'daomiaoxinxi/daomiaoxinxi': { name: '加强针到苗查询' },
    'jiezhongjilu/jiezhongjilu': { title: '新冠疫苗接种记录' },
    'xinxingfeiyan/xinxingfeiyan': { name: '疫情专题' },
    'xinxingfeiyan/yiqingdongtai/yiqingdongtai': { name: '疫情动态' },
    'xinxingfeiyan/yiqingdongtai/dingyue/dingyue': { title: '订阅管理' },
    'xinxingfeiyan/components/grade/grade': {},
    'jiezhongjilu/city-select/city-select': { title: '城市列表' },
    'yuerbutie/yuerbutie': { title: '育儿补贴计算器' },
    'xinguanyimiao/jiezhongzhiyin/jiezhongzhiyin': { name: '接种指引' },
    'xinguanyimiao/jiezhongdian/jiezhongdian': { name: '接种点查询' },
    'gelizhengce/gelizhengce': { name: '出行政策' },
    'fengkong/fengkong': { name: '封控管控' },
    'fengkong/components/webview': { name: '网页' },
    'fengkong/components/fuwurexian': {},
    'fengxiandengji/fengxiandengji': {},
    'hesuanjiance/hesuanjiance': { name: '核酸检测' },
    'hesuanjiance/jiancedidian/jiancedidian': { name: '核酸检测机构' },
    'hesuanjiance/map/map': { name: '地图' },
    'gelizhengce/telephone/telephone': { title: '', name: '防疫政策和电话' },
    'lvyouzhuanti/lvyouzhuanti': { name: '景点预约' },
    'lvyouzhuanti/detail/detail': { name: '景点详情' },
    'jiankangma/jiankangma': { name: '健康码' },
    'ditieshoumoban/ditieshoumoban': {},
    'ditieshoumoban/components/station': { title: '站点搜索' },
    'ditieshoumoban/components/details': { title: '站点详情' },
    'ditieshoumoban/components/route': { title: '线路详情' },
    'ditiegongjiao/ditiegongjiao': { name: '地铁公交' },
    'ditiegongjiao/component/subwayzixun': { title: '地铁资讯' },
    'ditiegongjiao/component/codezixun': { title: '乘车码最新消息' },
    'ditiegongjiao/component/codeproblem': { title: '交通卡常见问题' },
    'daomiaotongzhi/daomiaotongzhi': { name: '到苗通知' },
    'shequdianhua/shequdianhua': { name: '社区电话' },
    'gaotieguihua/gaotieguihua': { name: '高铁规划' },
    'gaotieguihua/components/details': { name: '高铁线路' },
    'ruxuezhinan/ruxuezhinan': { title: '入学指南' },
    'ruxuezhinan/components/detail': { title: '入学指南' },
    'ditieguihua/ditieguihua': { name: '地铁规划' },
    'ditieguihua/components/details': { name: '地铁线路' },
    'goufangchaxunqi/goufangchaxunqi': {},
    'jiujiayimiao/jiujiayimiao': { title: '九价疫苗' },
  },
  'pages/new-robot/': {
    'new-robot': { title: 'Nelo问问智能客服' },
  },
  'pages/topicality2/': {
    'tour/index/index': { title: '周末去哪儿' },
    'tour/city/city': { title: '城市列表' },
    'tour/search/search': { title: '搜索' },
    'tour/mallactivity/index/index': { title: '商场活动' },
    'tour/mallactivity/malldetail/malldetail': { title: '商场详情' },
    'tour/mallactivity/merchantdetail/merchantdetail': { title: '商场详情' },
    'tour/playleisure/index/index': { title: '玩乐休闲' },
    'tour/playleisure/indexSon/indexSon': { title: '休闲' },
    'tour/fuliindex/fuliindex': { title: '专享福利' },
    'tour/yanxue/yanxue': { title: '精学活动' },
    'tour/detail/detail': { title: '专享福利详情' },
    'tour/login_temp/login_temp': { name: '登录', bar: 'own' },
    'tour/fuliresult/fuliresult': { title: '福利中心' },
    'tour/fuliCode/fuliCode': { title: '专享福利码' },
  },
  'pages/life/': {
    'jobj/jobj': { title: '招聘', bar: 'own', refresh: true },
    'login_temp/login_temp': { name: '登录', bar: 'own' },
    'zhengqiPage/zhengqiPage': { title: '政企招聘', parent: JOBS },
    'company/company': { title: '企业详情', bar: 'own' },
    'resumeModel/resumeModel': { bar: 'own' },
    'resumeModelDetail/resumeModelDetail': { bar: 'own' },
    'search/index': { bar: 'own', parent: JOBS },
    'basic/basic': { title: '基本信息' },
    'privacy/home/home': { title: '隐私中心' },
    'privacy/companySee/companySee': { title: '招聘方查看权限' },
    'privacy/companyBan/companyBan': { name: '屏蔽公司' },
    'privacy/companyAddBan/companyAddBan': { title: '添加屏蔽公司' },
    'resume/resume': {},
    'uploadResume/uploadResume': { parent: JOBS },
    'onlineResume/index/index': { title: '在线简历' },
    'superiority/index': { title: '个人优势' },
    'education/index': { title: '添加教育经历' },
    'education/fill/fill': { title: '填写在校经历' },
    'workExperience/index': { title: '添加工作经历' },
    'workExperience/fill/fill': { title: '填写工作经历' },
    'projectExperience/index': { title: '添加项目经历' },
    'projectExperience/fill/fill': { title: '填写项目描述' },
    'qualification/index': { title: '获得证书' },
    'zhizhao/zhizhao': {},
    'resumeView/resumeView': { title: '预览简历' },
    'deliverySuccess/deliverySuccess': { title: '投递成功', name: '投递成功' },
    'deliveryRecord/deliveryRecord': { title: '投递记录' },
    'myCollect/myCollect': { title: '我的收藏' },
    'companyCertification/index/index': { bar: 'own', parent: JOBS },
    'companyCertification/mine/index': { title: '个人中心' },
    'companyCertification/certification/index': { title: '企业认证' },
    'companyCertification/comMessage/index': { title: '创建招聘名片' },
    'companyCertification/result/index': { title: '审核结果' },
    'companyCertification/renzhen/index': { title: '发布成功' },
    'companyCertification/notice/notice': { title: '系统通知' },
    'companyCertification/noticedetail/noticedetail': { title: '通知详情' },
    'jobListPage/jobListPage': { title: '职位管理', refresh: true },
    'editResume/editResume': { title: '附件简历重命名' },
    'completeInfo/index/index': { title: '完善个人信息' },
    'editComInfo/index/index': { title: '编辑公司主页' },
    'editComInfo/baseInfo/baseInfo': { title: '基本信息' },
    'editComInfo/comIntro/comIntro': { title: '公司介绍' },
    'editComInfo/comPhoto/comPhoto': { title: '公司相册' },
    'examples/index/index': { title: '招聘委托书', name: '招聘委托书' },
    'tuijianTalent/home/home': { title: '推荐人才', refresh: true },
    'tuijianTalent/resume/resume': { name: '简历' },
    'subscribeCode/isubscribeCode': { bar: 'own', parent: JOBS },
    'reviewJob/reviewJob': { title: '职位预览' },
    'postPositon/postPositon': { title: '发布职位' },
    'photo/photo': {},
    'messagess/messagess': { bar: 'own' },
    'main/main': { bar: 'own' },
    'jobTroPage/jobTroPage': { title: '职位推荐', refresh: true },
    'guokao/index/index': { bar: 'own' },
    'zhaopinhui/zhaopinhui': { title: '招聘会' },
  },
  'pages/zpCompany/': {
    'index/index': { title: '企业列表' },
  },
  'pages/zpMine/': {
    'index/index': { name: '个人中心', bar: 'own' },
  },
  'pages/package1/': {
    'zpFeedback/zpFeedback': { bar: 'own' },
    'myFootprint/myFootprint': { title: '我的足迹' },
    'qyEmailManage/qyEmailManage': { title: '邮箱管理' },
    'emailChecking/emailChecking': { title: '更换电子邮箱' },
  },
  'pages/desiredPosition/': {
    'index/index': { title: '求职意向' },
    'result/index': { title: '求职意向' },
  },
  'pages/stationClass/': {
    'index/index': { title: '职位分类' },
  },
  'pages/tradeClass/': {
    'index/index': { title: '行业分类' },
  },
  'pages/stationDetails/': {
    'index/index': { title: '职位详情' },
  },
}

export const pages = new Map(
  Object.entries(table).flatMap(([folder, pages]) =>
    Object.entries(pages).map(([name, style]): [string, WindowStyle] => [folder + name, style]),
  ),
)

// The file names of pages begin with a small letter, those of the widgets beside them with a capital.
const files = import.meta.glob<{ default: Component }>('/src/pages/**/[a-z]*.vue')
// Pages for journeys, which try widgets on them, and for `scripts/bench.js`. A build for users doesn't have them.
const trials =
  import.meta.env.MODE === 'production' || import.meta.env.MODE === 'phone'
    ? {}
    : import.meta.glob<{ default: Component }>('/tests/pages/*.vue')

export function findPage(path: string) {
  const trial = trials[`/${path}.vue`]
  if (trial) return { style: { title: '试用' }, file: trial }
  const style = pages.get(path)
  return style && { style, file: files[`/src/${path}.vue`]! }
}
