import { logConversation, logOpinions, reportVisit } from '@/api/robot'
import { storage } from '@/platform'
import type { Id } from '@/util/records'
import { getCurrentTime } from '@/util/time'
import type { ChatItem } from './items'
import { logOf } from './log'

const ignore = () => {}

/** Reports a visit to the service: one record that is updated during the visit, and at its end the conversation itself. */
export function useStatistics(cityname: () => string, items: ChatItem[]) {
  const startTime = Date.now()
  const seconds = () => Math.ceil((Date.now() - startTime) / 1000)
  let sid: Id = ''
  const record = {
    /** Questions without an answer. */
    noresult_num: 0,
    /** 0 after the first bad rating. */
    good_num: 1,
    /** 1 if the user has asked for a human. */
    art_num: 0,
  }
  const misunderstood: Id[] = []
  const feedBackList: Id[] = []

  function sendStatistical() {
    const cards = items.filter(({ target }) => target === 'r').length
    reportVisit({ cityname: cityname(), platform: 'app', sid, reply_num: Math.max(0, cards - 1), recept_time: seconds(), ...record }).then(
      found => (sid = found || sid),
      ignore,
    )
  }

  function sendLogs(conversation: ChatItem[]) {
    const log = logOf(conversation)
    const about = { cityname: cityname(), content: JSON.stringify(log) }
    const openid = storage.get('openid')
    if (misunderstood.length || feedBackList.length)
      logOpinions({
        ...about,
        openid: openid || '(用户未登陆，无法获取用户ID)',
        unknown_ids: misunderstood,
        fankui_ids: feedBackList,
      }).catch(ignore)
    const round = log.filter(({ target }) => target === 'u').length
    if (round) logConversation({ ...about, openid, round, duration: seconds(), session_at: getCurrentTime('second') }).catch(ignore)
  }

  return { record, misunderstood, feedBackList, sendStatistical, sendLogs }
}
