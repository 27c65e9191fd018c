import { settings } from '@/app/settings'
import { parseUrl } from '@/composables/ownLinks'
import type { PageCity } from '@/composables/pageCity'
import { open, usePage } from '@/platform'
import { openTopicWeb, rooted, toHome } from '@/util/navigate'
import { consultation, followAnswer } from '@/util/robot'
import type { useStatistics } from './statistics'

/** Opens the links and buttons of an answer. `ask` sends the question that a link contains. */
export function useLinks(place: PageCity, { record, sendStatistical }: ReturnType<typeof useStatistics>, ask: (question: string) => void) {
  const page = usePage()

  /** Reports that the user wants to talk to a human. */
  function handOver() {
    record.art_num = 1
    sendStatistical()
  }
  const isConsultation = (address: string) => settings.customerService.includes(address)

  function linkPress(href: string) {
    if (isConsultation(href)) handOver()
    followAnswer(href, { ask, web: async address => parseUrl(address, await page.live(place.code())) })
  }

  /** For the buttons below an answer. */
  function openUrl(path: string) {
    if (isConsultation(path)) handOver()
    if (/https?:\/\//.test(path)) void openTopicWeb(path)
    else if (path.includes('pages/')) void open(rooted(path))
    else toHome()
  }

  function toStaff() {
    handOver()
    void openTopicWeb(consultation(place.cityname))
  }

  return { linkPress, openUrl, toStaff }
}
