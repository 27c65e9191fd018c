import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'
import { vaccineItem, type VaccineItem } from './vaccines'

/** A way to book a vaccination. Any field except the title may be empty. `addr`, `time` and `tel` are texts or web addresses. */
const channel = {
  title: '',
  /** Who can book, and how many places there are. */
  tiaojian: '',
  minge: '',
  /** Where to book on the web. */
  url: '',
  /** The guide to it: a web page, and perhaps an article. */
  jc_url: '',
  arr: { id: '' as Id, type: '', citycode: '' },
  addr: '',
  time: '',
  tel: '',
}
export type AppointmentChannel = typeof channel

interface VaccinationGuideRecord {
  question: VaccineItem[]
  /** The ways to book. Each is missing if the city doesn't offer it. */
  yuyue_online?: AppointmentChannel[]
  yuyue_tel?: AppointmentChannel[]
  yuyue_xianchang?: AppointmentChannel[]
}

const offered = (list: unknown) => (list ? listOf(list, channel) : undefined)

/** Common questions before a vaccination, and the ways to book one in a city. */
export async function vaccinationGuide(citycode: string): Promise<VaccinationGuideRecord> {
  const { question, yuyue_online, yuyue_tel, yuyue_xianchang } = recordOf(await askTopics('xinguanxuzhi', { citycode }), {
    question: [vaccineItem],
    yuyue_online: undefined,
    yuyue_tel: undefined,
    yuyue_xianchang: undefined,
  })
  return { question, yuyue_online: offered(yuyue_online), yuyue_tel: offered(yuyue_tel), yuyue_xianchang: offered(yuyue_xianchang) }
}
