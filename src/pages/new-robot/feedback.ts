import { explainAnswer, sendOpinion } from '@/api/robot'
import { useSend, wasDone } from '@/composables/send'
import { say } from '@/platform'
import { getCurrentTime } from '@/util/time'
import { card, type Card, type ChatItem, type FeedBack } from './items'
import type { useStatistics } from './statistics'

/** Reasons why an answer hasn't helped. */
export const REASONS = ['不是我想要的答案', '内容看不懂', '答案方法不可行']

type RatedCard = Card<'answer' | 'answer1' | 'article'>

/** Thumbs up or down for an answer, and the form that asks for the reason. */
export function useFeedback(
  cityname: () => string,
  items: ChatItem[],
  { record, feedBackList, sendStatistical }: ReturnType<typeof useStatistics>,
) {
  const send = useSend()

  async function rate(rated: RatedCard, answer_res: '满意' | '不满意') {
    rated.attitude = answer_res
    const { id: pid, title } = rated.type === 'article' ? { id: '', title: rated.articleInfo.title } : rated.pro_info
    const id = await sendOpinion({ title, pid, answer_res, cityname: cityname(), user_input: rated.question })
    feedBackList.push(id)
    return id
  }

  function attitudeUp(rated: RatedCard) {
    rate(rated, '满意').catch(() => {})
    items.push(card('say', { content: '感谢您的点赞，您的鼓励是我前进最大的动力~' }))
  }

  async function attitudeDown(rated: RatedCard) {
    const feedbackId = await send(() => rate(rated, '不满意'))
    if (feedbackId === undefined) return void (rated.attitude = '无')
    items.push(card('say', { content: '抱歉，给您带来不好的体验,我会继续改进,下次为您提供更好的服务。' }), {
      target: 'feedback',
      feedBack: { feedbackId, reasonIndex: -1, content: '', time: getCurrentTime() },
    })
    record.good_num = 0
    sendStatistical()
  }

  /** Sends the form. After success, the form disappears. */
  async function submitFeedBack({ feedbackId: fankui_id, reasonIndex, content }: FeedBack) {
    const sent = wasDone(await send(() => explainAnswer({ fankui_id, title: REASONS[reasonIndex] ?? '', content, cityname: cityname() })))
    const at = items.findIndex(item => item.target === 'feedback' && item.feedBack.feedbackId === fankui_id)
    if (!sent || at < 0) return
    items.splice(at, 1)
    say('提交成功')
  }

  return { attitudeUp, attitudeDown, submitFeedBack }
}
