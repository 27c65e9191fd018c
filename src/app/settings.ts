import { reactive } from 'vue'

/** Our web domain. A city's mobile site is `m.<city>.<domain>`, the main site `www.<domain>`. */
export const SITE_DOMAIN = 'korvena.com'

const HOST_A = `https://app.${SITE_DOMAIN}`
const HOST_B = `https://app2.${SITE_DOMAIN}`
const TEST_SERVER = `https://test.${SITE_DOMAIN}`

export const settings = {
  hostA: HOST_A,
  hostB: HOST_B,
  testServer: `${TEST_SERVER}:8898`,
  affairsPlatform: `${TEST_SERVER}:8889/api/vtl_capi/banshi/api2/v2`,
  agreement: `https://www.${SITE_DOMAIN}/yonghuxieyi.htm`,
  privacyPolicy: `https://www.${SITE_DOMAIN}/siyinzhengce.htm`,
  sdkList: `https://www.${SITE_DOMAIN}/sdk_list.htm`,
  /** The app's page on the outside feedback service: common questions and their answers. */
  feedback: 'https://feedback.starform.cn/products/korvena',
  /** Web pages of these domains may ask the app to open one of its pages. */
  ownSites: [SITE_DOMAIN],
  complaint: 'https://wj.starform.cn/s3/korvena-tousu',
  weather: 'https://weather.skycast.cn',
  weatherIcons: 'https://static.skycast.cn',
  /** Draws the codes that open a page of our mini program. */
  messengerHost: `https://wx.${SITE_DOMAIN}`,
  /** The host of articles by official accounts of the messenger. By it, the app recognises links to them. */
  messengerArticles: 'mp.weixin.qq.com',
  /** Chat pages of the customer service. The personal centre links to the one that the user has opened last. */
  customerService: ['a', 'b', 'c', 'd', 'e'].map(
    letter => `https://work.kefuchat.cn/kfid/kfc${letter.repeat(16)}?sign=${letter.repeat(6)}${'0123456789abcdef'.repeat(6)}`,
  ),
  sharePicture: `https://img.${SITE_DOMAIN}/share/korvena.png`,
  policyPicture: `https://img.${SITE_DOMAIN}/scene/metro/policy.svg`,
  policyPhonesPicture: `https://img.${SITE_DOMAIN}/wide/office/phones.svg`,
  guidePicture: `https://img.${SITE_DOMAIN}/scene/office/guide.svg`,
  /** The service that gives the stations of a city's subway lines. */
  stationList: `https://ditie.${SITE_DOMAIN}/ditie/?mod=stationlist`,
  trainPoster: `https://img.${SITE_DOMAIN}/scene/metro/trains.svg`,
  guidePoster: `https://img.${SITE_DOMAIN}/scene/office/poster.svg`,
  tourismPicture: `https://img.${SITE_DOMAIN}/scene/park/tourism.svg`,
  tourismBanner: `https://img.${SITE_DOMAIN}/wide/sea/t2.svg`,
  epidemicPicture: `https://img.${SITE_DOMAIN}/wide/medical/epidemic.svg`,
  riskPicture: `https://img.${SITE_DOMAIN}/wide/medical/risk.svg`,
  vaccinePicture: `https://img.${SITE_DOMAIN}/wide/medical/vaccine.svg`,
  healthCodePicture: `https://img.${SITE_DOMAIN}/wide/office/qr.svg`,
  /** The picture at the top of the pages about new deliveries of vaccine. */
  arrivalPicture: `https://img.${SITE_DOMAIN}/wide/medical/daomiaotongzhi.svg`,
  recordPicture: `https://img.${SITE_DOMAIN}/wide/medical/jiezhongjilu.svg`,
  vaccinationPicture: `https://img.${SITE_DOMAIN}/wide/medical/vaccination.svg`,
  travelPicture: `https://img.${SITE_DOMAIN}/wide/metro/travel.svg`,
  hpvPicture: `https://img.${SITE_DOMAIN}/wide/medical/hpv.svg`,
  testingPicture: `https://img.${SITE_DOMAIN}/wide/medical/testing.svg`,
  subsidyPicture: `https://img.${SITE_DOMAIN}/wide/family/subsidy.svg`,
  /** The national notice about the subsidy for small children. */
  subsidyNotice: 'https://www.yuer-gonggao.cn/2025/yuerbutie.html',
  /** The login of the travel card, which shows the cities that a traveller has visited. */
  travelCard: 'https://xc.tripcode.cn/?code=141&t=1629360124#/login',
  studyTourPicture: `https://img.${SITE_DOMAIN}/wide/school/yanxue.svg`,
  benefitsPicture: `https://img.${SITE_DOMAIN}/wide/shopping/free.svg`,
  /** The picture of an offer that a member can buy instead of a benefit. */
  couponPicture: `https://img.${SITE_DOMAIN}/icon/admission-tickets.svg`,
  freeSoonPicture: `https://img.${SITE_DOMAIN}/wide/festival/soon.svg`,
  housePicture: `https://img.${SITE_DOMAIN}/wide/housing/goufang.svg`,
  /** One picture for each kind of school. */
  schoolPictures: {
    幼儿园: `https://img.${SITE_DOMAIN}/wide/family/kg3.svg`,
    小学: `https://img.${SITE_DOMAIN}/wide/school/stage-0.svg`,
    初中: `https://img.${SITE_DOMAIN}/wide/school/stage-2.svg`,
  } as Record<string, string>,
  /** The picture of users who sign in with Apple, because Apple gives none. */
  appleAvatar: `https://img.${SITE_DOMAIN}/avatar/apple.svg`,
  /** The service gives this picture for a job seeker without a portrait. */
  noPortrait: '/20221229/79e22b1681e7099b518f8d8135ccb855.png',
  folderPicture: `https://img.${SITE_DOMAIN}/icon/file-folder.svg`,
  /** Pictures of the licences for the recruitment section. */
  licences: { service: `https://img.${SITE_DOMAIN}/licence/service.svg`, business: `https://img.${SITE_DOMAIN}/licence/business.svg` },
  /** QR codes of the customer service's messenger accounts, in the cities that have one. */
  serviceCodes: {
    sh: `https://img.${SITE_DOMAIN}/qr/${encodeURIComponent('https://work.kefuchat.cn/kfid/korvena-sh')}.svg`,
    gz: `https://img.${SITE_DOMAIN}/qr/${encodeURIComponent('https://work.kefuchat.cn/kfid/korvena-gz')}.svg`,
  } as Record<string, string>,
  miniProgram: 'gh_4b1d7e9a2c60',
  /** The id of our app in the messenger. Our staff needs it to find a job seeker there. */
  messengerAppId: 'wx5e0c81d3a96b27f4',
  /** The page of a mini program that explains to job seekers what it means that a company was visited. */
  companyVisits: { id: 'gh_7d02c9f3b815', path: 'pages/goodsDetail/goodsDetail?id=7197&cityId=4&isCombine=false' },
  /** An example of a company name, for a search. */
  exampleCompany: '蓝橙网络科技（深圳）有限公司',
  /** The phone number for complaints about the job market. */
  jobComplaints: '0755-8866 0123',
  mapKey: 'K7QBZ-2MXAF-WP4ND-6TRCH-J5VUE-S3YGL',
  mapPictures: 'https://apis.map.qq.com/ws/staticmap/v2/',
  /** The web map that marks a place: `/marker` with its `location`, `title` and `content`. */
  placeMap: 'https://api.map.baidu.com',
  /** A web page that finds a place by its `keyword`. */
  mapSearch: 'https://uri.amap.com/search',
  appStoreId: '1498630275',
  /**
   * The public Ed25519 key (hex) that checks new app code: only code that is signed with its private key is installed. This one is for the
   * local back end. A release needs its own.
   */
  packageKey: '06e76c2aad2a63a3330aedfc2fc5da6f9bfa5e3e3abb7ec5436c9f35c6c58dd3',
  /**
   * The public RSA key (PEM) that encrypts the identity numbers of recruiters before they are sent. This one is for the local back end. A
   * release needs its own.
   */
  identityKey: `-----BEGIN PUBLIC KEY-----
MIGfMA0GCSqGSIb3DQEBAQUAA4GNADCBiQKBgQDe0/8AqfUzUu/Y1OB73TZMPrt7
cHTMnL8+Xa+QFw2KenQbZViJ0fRI7VTyX/gaLAMB7h7hTXogGgU7Su9bY6mxw9Mw
pYFBIRPZwd8lNKL6CTyVo8icT5fUZDQjzr9fmguu8xb5ONEi1nPvEV+SC/PW0Tuk
4PWvKD+CXxt1gGk7gwIDAQAB
-----END PUBLIC KEY-----`,
} as const

/** Settings that pages and helpers may change while the app runs. They aren't stored. */
export const globalData = reactive({
  /** Begins with 1, and grows by 1 with each answer to an "online" record. The home page sends the first one. */
  maidianOpenFlag: 1,
  version: '2025.10.28',
  /** The preferred API host and the other one; a failed probe swaps them. */
  url: {
    host1: HOST_A as string,
    host2: HOST_B as string,
    urltest1: `${HOST_A}/apitest.php`,
    urltest2: `${HOST_B}/apitest.php`,
  },
  loginUrl: { url: `${HOST_A}/ucenter/api/v1/login/appLogin` },
  wjStarLink: 'https://wj.starform.cn/s3/korvena',
  hdCitycode: '',
  hdCityname: '',
})
