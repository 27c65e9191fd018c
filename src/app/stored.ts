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

/**
 * All data that the app stores on the phone, with their types. Add a line here for a new key. A key without a value gives an empty text.
 *
 * Another person may use the phone next. So a key that tells something about the user needs a line in `forgetHabits` of `util/session`, or
 * rows with the `uid` of their owner: see `isMine` there.
 */
declare module '@/platform/storage' {
  interface Stored {
    // The session
    login: boolean
    token: string
    ptoken: string
    user_id: Id
    uid: Id
    puid: Id // for others
    isAuth_phone: boolean
    loginUpdateTime: number
    vtl_token: string
    vtl_userid: Id

    // An employer's session
    qy_user_id: Id
    qy_token: string
    /** The `user_id` of the user who has opened it. */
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
    /** The city where a job seeker wants to work, for the personal centre of the job market. */
    wantedCity: string
    /** The region that the user has just picked in the outlet finder, for the page below. */
    outletRegion: Region
    basic_city: string
    basic_area: string
    basic_city_flag: boolean
    // For others: the city of a job, and that of a company
    station_city: string
    station_area: string
    station_city_flag: boolean
    com_city: string
    com_area: string
    com_city_flag: boolean
    /**
     * The city that was last picked for the subway or in the epidemic hub: the prefix of its mobile site, its province, and its position in
     * the picker.
     */
    link: string // for others
    province: string // for others
    multiIndex: number[] // for others

    /** The web sites where users look up their vaccinations, by city, and the code of the city where the user is. */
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
    /** The job seeker allows the app to read files for resumes. */
    wenjianQx: boolean
    zpCompanyId: Id

    // Choices on the pages of trades and positions, for the form below
    industry_flag: boolean
    qy_industry: { industry_id: Id; parent_id: Id; name: string }
    postJobChooseItem: { id?: Id; name?: string; allName?: string }
    stationFlag: boolean
    post_arr: ChosenPosition[]

    // Messages between the pages of an employer's jobs: the mailbox for resumes, a job was saved, its state has changed, its new city
    postJobEmail: string
    createJob: 1
    changeJobStatus: '1'
    job_justChangeCityName: string

    // Messages between the pages of a resume: each text before and after the edit, the e-mail address before and after the change
    association_activity: string
    jiaoyuContent: string
    job_content: string
    gongzuoContent: string
    project_description: string
    xiangmuContent: string
    userOldEmail: string
    updateUserEmailSuccess: string

    // The content of the home page at the last visit
    portal: Portal
    hotvtlData: ServiceEntry[]
    bannerArray: Banner[]
    hotzx: ArticleItem[]

    // What the user has read, opened and kept
    footData: Footprint[]
    recentlyData: ServiceEntry[]
    nodes: KeptOutlet[]
    /** Earlier searches for outlets and stations, the latest first. */
    history: string[]
    /** Earlier searches for weekend tips, the latest first. */
    tour_search_history: string[]
    /** The benefits that users have joined on this phone, as user and benefit: "100001/3201". */
    stringsCache: Id[]
    /** The codes of the prizes that the app has already shown in a message. */
    fuliCode: string[]
    collectCue: string
    articleName: string
    vtlData: GuidePicture

    // Push messages: what the user has accepted and refused, see `composables/subscription`
    userPush: boolean
    userPushZp: boolean
    localPush: boolean
    fengxianPush: boolean
    subCancelClick: boolean
    /** The user has just signed in, or goes to the system's settings. The chat assistant then subscribes. */
    triggerSubcribe: boolean
    /** Whether notifications were allowed at the last check of the page about the HPV vaccine. */
    jiujialocalPush: boolean // for others
    /** The news about the epidemic that the user wants as soon as notifications are allowed: its number and its city. */
    typeid: number
    cityname: string

    /** The situations of a topic. Its page hands them to the page of the first situation. */
    situations: { pid: Id; siblings: Sibling[] }

    /** The user has seen the first hint of the epidemic hub. */
    first_flag: '1'

    // The chat assistant
    hisChatList: Conversation[]
    /** When that list was begun, in ms. After a month, it begins anew. */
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
