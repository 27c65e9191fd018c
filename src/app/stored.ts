import type { ArticleItem } from '@/api/articles'
import type { Sibling } from '@/api/childTopics'
import type { GuidePicture } from '@/api/guides'
import type { KeptOutlet } from '@/api/outlets'
import type { ChosenPosition } from '@/api/recruiting'
import type { Banner } from '@/api/services'
import type { Located } from '@/api/statistics'
import type { RecordPlatformGroup } from '@/api/vaccinationRecords'
import type { Conversation } from '@/pages/new-robot/items'
import type { SignInResult } from '@/platform'
import type { Portal, CityRef } from '@/util/city'
import type { Footprint } from '@/util/footprints'
import type { Closed } from '@/util/jobs'
import type { ServiceEntry } from '@/util/navigate'
import type { Id } from '@/util/records'
import type { FontType, Region } from './store'

/** All that the app keeps on the phone. A new key takes one line here; a key that is missing reads as the empty text. */
declare module '@/platform/storage' {
  interface Stored {
    // The session
    login: boolean
    token: string
    ptoken: string
    user_id: Id
    uid: Id
    puid: Id
    isAuth_phone: boolean
    loginUpdateTime: number
    vtl_token: string
    vtl_userid: Id

    // An employer's session
    qy_user_id: Id
    qy_token: string
    /** The `user_id` for whom it was opened. */
    qy_owner: Id

    // Who the user is
    openid: string
    userInfo: SignInResult['userInfo']
    nickName: string
    avatarUrl: string
    clientid: string

    // The current city, and where the user is
    city: string
    citycode: string
    cityFullName: string // for others
    maidianLocalInfo: Partial<Located>
    localFlag: true | 'false'
    localFirstFlag: 0 | 1
    currentTime: number
    lastRejectedTime: number

    // Chosen cities
    usualData: CityRef[]
    cityFlag: boolean
    /** Where a seeker has just said that they want to work. */
    wantedCity: string
    /** What was picked on a page of the outlet finder, for the one below. */
    outletRegion: Region
    basic_city: string
    basic_area: string
    basic_city_flag: boolean
    // For others, what was chosen for a job and for a company
    station_city: string
    station_area: string
    station_city_flag: boolean
    com_city: string
    com_area: string
    com_city_flag: boolean
    /** The city picked last for its subway or in the epidemic hub: what selects its mobile site, its province, and its place among the provinces. */
    link: string
    province: string
    multiIndex: number[] // for others

    /** Where people look up their vaccinations, city by city, and the code of the located one. */
    otherMsg: RecordPlatformGroup[]
    dwcitycode: string // for others

    // The job market
    closeDataJob: Closed
    closeDataZhaopinhui: Closed
    closeDataZhengqiPage: Closed
    closeDataKgkb: Closed
    [search: `closeDataSearch${string}`]: Closed
    showZhaopinTip: number
    showZhaopinTipTime: number // for others
    showTuijian: number
    /** The seeker lets the app read files for resumes. */
    wenjianQx: boolean
    zpCompanyId: Id

    // What was picked on the pages of trades and positions
    industry_flag: boolean
    qy_industry: { industry_id: Id; parent_id: Id; name: string }
    postJobChooseItem: { id?: Id; name?: string; allName?: string }
    stationFlag: boolean
    post_arr: ChosenPosition[]

    // What the pages of an employer's jobs hand one another: the mailbox for resumes, that a job was saved or has another state, its new city
    postJobEmail: string
    createJob: 1
    changeJobStatus: '1'
    job_justChangeCityName: string

    // What the pages of a resume hand one another: a text to edit and the edited one, the e-mail address before and after
    association_activity: string
    jiaoyuContent: string
    job_content: string
    gongzuoContent: string
    project_description: string
    xiangmuContent: string
    userOldEmail: string
    updateUserEmailSuccess: string

    // The home page as it was
    portal: Portal
    hotvtlData: ServiceEntry[]
    bannerArray: Banner[]
    hotzx: ArticleItem[]

    // What the user has read, opened and kept
    footData: Footprint[]
    recentlyData: ServiceEntry[]
    nodes: KeptOutlet[]
    /** What was searched for among the outlets and the stations, the latest first. */
    history: string[]
    /** What was searched for among weekend tips, the latest first. */
    tour_search_history: string[]
    /** The benefits that were joined on this phone: each with its user, "100001/3201". */
    stringsCache: Id[]
    /** The prizes that this phone has announced, by their codes. */
    fuliCode: string[]
    collectCue: string
    articleName: string
    vtlData: GuidePicture

    // Push news: what the user has accepted and refused
    userPush: boolean
    userPushZp: boolean
    subCancelClick: boolean
    triggerSubcribe: boolean

    // News of the epidemic: what the user has accepted, who has left for the system's settings, and what waits for their yes
    localPush: boolean
    fengxianPush: boolean
    permissions: boolean
    yiqingflag: boolean
    fengxianflag: boolean
    /** Whether notifications were allowed when the page about the HPV vaccine looked last. */
    jiujialocalPush: boolean
    typeid: number
    cityname: string

    /** The situations of a topic, which its own page hands to that of the first. */
    situations: { pid: Id; siblings: Sibling[] }

    /** The first hint of the epidemic hub was seen. */
    first_flag: '1'

    // The chat assistant
    hisChatList: Conversation[]
    /** When that list was begun, in ms. */
    storeTime: number

    // The app
    host: string
    sizetype: FontType
    loadNum: number
    launchFlag: boolean // for others
    server_version: string // for others
    contactUrl: string
    customServiceNew: boolean
  }
}
