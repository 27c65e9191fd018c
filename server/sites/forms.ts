/*
 * Describes forms as data and turns them into pages. `formPage` gets a `Form` and the fields of a
 * request, and decides between the questions from `asking` and the page from `thanking`. The same
 * function serves the first visit and the answers sent later, because the form posts to its own
 * address. If an answer breaks its rule, the questions come back with the earlier answers filled
 * in and a message at the wrong one.
 */
import { isIdentityCard } from '../../src/util/identityCard.ts'
import { isMobile } from '../../src/util/text.ts'
import type { AppRequest } from '../answer.ts'
import { comingDays } from '../days.ts'
import type { Place } from '../places/cities.ts'
import { escapeHtml, type Site } from './page.ts'

/**
 * `choices` decides which other settings count: `several` works only with it, `long` and `hint`
 * only without it. A `must` on a question with choices would hold the form back without a message,
 * because only typed answers show one.
 */
interface Question {
  /**
   * The key of the answer in the fields. It must differ from other fields that the page's address
   * can carry, see `formPage`.
   */
  name: string
  label: string
  /** Answers to choose from. Without them, users type the answer. */
  choices?: string[]
  /**
   * Users may tick more than one choice, or none.
   */
  several?: boolean
  long?: boolean
  hint?: string
  /** A test for the answer, and the message if it fails. */
  must?: [rule: (text: string) => boolean, otherwise: string]
}

export interface Form {
  title: string
  /** The HTML above the questions. */
  head: string
  questions: Question[]
  send: string
  thanks: string
}

/**
 * Only radio buttons are required. On a checkbox, `required` would demand this very box instead of
 * one of the group.
 */
const choice = (name: string, type: string, text: string, chosen: boolean) =>
  `<label class="choice"><input type="${type}" name="${name}" value="${text}"${chosen ? ' checked' : ''}${type === 'radio' ? ' required' : ''}>${text}</label>`

type Given = AppRequest['fields']
/**
 * A field that is absent isn't wrong, so a first visit shows no messages. A field that was sent
 * empty is tested like any other. Spaces around an answer don't count.
 */
const isWrong = ({ name, must }: Question, given: Given) => Boolean(must && name in given && !must[0](String(given[name]).trim()))

/** The HTML of a question, with the answer that the user has given before. */
function field(question: Question, given: Given) {
  const { name, label, choices, several, long, hint = '', must } = question
  if (choices) {
    // A single choice is checked from the start, as there is nothing to decide. One earlier answer
    // is a plain text and several are an array; `flat` makes a list of both. Without an answer the
    // list holds only `undefined`, which matches no choice.
    const chosen = (text: string) => choices.length === 1 || [given[name]].flat().includes(text)
    return `<fieldset class="card"><legend>${label}</legend>${choices.map(text => choice(name, several ? 'checkbox' : 'radio', text, chosen(text))).join('')}</fieldset>`
  }
  // The answer goes back into HTML, also into an attribute, where a quotation mark would end the
  // value. A missing answer becomes an empty text.
  const text = escapeHtml(given[name])
  // The label itself decides whether a short answer is optional: with 选填 in it, `required` is left
  // out. Changing the words of a label can therefore change the form. Long answers are required
  // whatever their label says.
  const input = long
    ? `<textarea name="${name}" placeholder="${hint}" maxlength="500" required>${text}</textarea>`
    : `<input type="text" name="${name}" value="${text}" placeholder="${hint}" maxlength="60"${label.includes('选填') ? '' : ' required'}>`
  // The id is the target of the form's action `#wrong`. If several answers are wrong, the browser
  // goes to the first. `must` surely exists where `wrong` is true, because `isWrong` needs it.
  const wrong = isWrong(question, given)
  return `<label class="card"${wrong ? ' id="wrong"' : ''}><h2>${label}</h2>${input}${wrong ? `<p class="wrong" role="alert">${must![1]}</p>` : ''}</label>`
}

/** Asks for a telephone number. */
export const phone = (hint = '用来收短信通知'): Question => ({
  name: 'phone',
  label: '手机号',
  hint,
  must: [isMobile, '手机号不对，是1开头的11位数字。'],
})
/**
 * The test sees capital letters, so a number that ends in a small x passes like one with X. The
 * field keeps what the user typed.
 */
export const IDENTITY: Question = {
  name: 'number',
  label: '身份证号',
  must: [text => isIdentityCard(text.toUpperCase()), '身份证号不对，请照着证件再看一遍。'],
}

/**
 * Both texts go in as HTML. That is why `visit` and `vaccination` put the name through
 * `escapeHtml` first.
 */
export const intro = (title: string, text: string) => `<h1>${title}</h1><p class="faint">${text}</p>`

/** Sends the answers only if there is a network. Without one, the browser would replace the page by an empty one, and the answers be lost. */
const SENDING = `const form=document.forms[0]
form.onsubmit=async event=>{event.preventDefault()
try{await fetch(location.href,{method:'HEAD',cache:'no-store'})
form.submit()}catch{form.querySelector('[role=status]').textContent='没有网络，请稍后再试。填好的内容都在。'}}`

/**
 * `SENDING` writes its message into the empty paragraph above the button. While that is empty, its
 * margin of -14px cancels the 14px gap of the form's grid. The script's `form.submit()` doesn't
 * fire `onsubmit` again, so the check of the network runs once for each attempt.
 */
export const asking = ({ title, head, questions, send }: Omit<Form, 'thanks'>, given: Given = {}): Site => ({
  title,
  // After a wrong answer, the page opens at this answer.
  body: `${head}<form method="post" action="#wrong">${questions.map(question => field(question, given)).join('')}<p class="wrong" role="status"></p><button class="button">${send}</button></form>`,
  css: '.wrong{margin:8px 0 0;color:#c22a2a}.wrong:empty{margin:-14px 0 0}',
  script: SENDING,
})

const thanking = ({ title, thanks }: Form): Site => ({
  title,
  body: `<section class="card thanks"><i>✓</i><h1>已经收到</h1><p class="faint">${thanks}</p></section>`,
  css: '.thanks{margin-top:48px;padding:40px 24px;text-align:center}.thanks i{display:block;width:64px;height:64px;margin:0 auto 16px;border-radius:50%;font:600 32px/64px sans-serif;color:#fff;background:#1fa971}',
})

/** The page of a form. As soon as `fields` has its answers and all are valid, it is the page with the thanks. */
export function formPage(form: Form, fields: Given) {
  // The first test keeps the thanks away from a first visit, even if the address has fields of its
  // own. `hpvPages` reads `name` from the same fields, and `vaccination` calls its question
  // `person`. If that were `name` too, opening the page with a name would count as an answer and
  // show the thanks at once.
  const isDone = form.questions.some(({ name }) => name in fields) && !form.questions.some(question => isWrong(question, fields))
  return isDone ? thanking(form) : asking(form, fields)
}

export const complaint: Form = {
  title: '内容投诉',
  head: intro('内容投诉', '请告诉我们这篇内容有什么问题，编辑会在1个工作日内核实。'),
  questions: [
    { name: 'reason', label: '问题类型', choices: ['内容有错误', '信息已过期', '广告或诈骗', '侵犯权益', '引起不适', '其他'] },
    { name: 'detail', label: '具体说明', long: true, hint: '例如：第三段的办理地址已经搬迁' },
    { name: 'contact', label: '联系方式（选填）', hint: '手机号或邮箱，方便我们回复您' },
  ],
  send: '提交投诉',
  thanks: '谢谢您的提醒。编辑核实之后会尽快更正，如果您留了联系方式，我们会把结果告诉您。',
}

export const survey: Form = {
  title: '用户问卷',
  head: intro('用户问卷', '大约需要1分钟。您的回答只用来改进服务。'),
  questions: [
    { name: 'satisfaction', label: '您对Korvena满意吗？', choices: ['很满意', '满意', '一般', '不满意'] },
    {
      name: 'usage',
      label: '您常用哪些功能？（可多选）',
      choices: ['本地资讯', '办事指南', '网点查询', '智能问答', '招聘', '周末去哪儿'],
      several: true,
    },
    { name: 'found', label: '要找的信息，您找到了吗？', choices: ['很快找到', '找了一会儿', '没有找到'] },
    { name: 'wish', label: '您最希望我们改进什么？', long: true, hint: '想到什么就写什么' },
  ],
  send: '提交问卷',
  thanks: '每一份问卷我们都会认真阅读。祝您生活愉快！',
}

/**
 * The slots are the same for each day unless a caller passes others to `visit`. The default for
 * its days is worked out at each call, so it doesn't stay at the day when the module was loaded.
 */
const TIMES = ['9:00—11:00', '11:00—13:00', '13:00—15:00', '15:00—17:00']

/** Books a visit to a sight, a venue or an event, on one of its days. */
export const visit = (name: string, price: string, days = comingDays(), times = TIMES): Form => ({
  title: '参观预约',
  head: intro(escapeHtml(name), `${price === '免费' ? price : `${price}，入场时付款`}。请按预约的时间到场。`),
  questions: [
    { name: 'day', label: '哪一天去？', choices: days },
    { name: 'time', label: '什么时段？', choices: times },
    { name: 'count', label: '几个人？', choices: ['1人', '2人', '3人', '4人', '5人'] },
    { name: 'visitor', label: '预约人姓名', hint: '入场时核对身份证' },
    phone(),
  ],
  send: '提交预约',
  thanks: '预约已经提交，结果会以短信通知。去不了的话，请按短信里的办法尽早取消，把名额留给别人。',
})

/** Orders something that users pay on site. */
export const purchase = (title: string, head: string): Form => ({
  title,
  head,
  questions: [{ name: 'count', label: '买几份？', choices: ['1份', '2份', '3份', '4份'] }, phone('用来收券码')],
  send: '立即购买',
  thanks: '券码会以短信发给您，用的时候出示，再付款。去不了也没关系，没有用过的券不收钱。',
})

/** Books a vaccination at a health centre. */
export const vaccination = (title: string, name: string, kinds: string[]): Form => ({
  title,
  head: intro(escapeHtml(name), '预约成功后会收到短信，请按时到场。'),
  questions: [
    { name: 'kind', label: '打哪一种？', choices: kinds },
    { name: 'turn', label: '第几针？', choices: ['第一针', '第二针', '第三针'] },
    { name: 'day', label: '哪一天来？', choices: comingDays() },
    { name: 'time', label: '上午还是下午？', choices: ['上午', '下午'] },
    { name: 'person', label: '接种人姓名', hint: '现场核对身份证' },
    phone(),
  ],
  send: '提交预约',
  thanks: '预约已经提交，结果会以短信通知。身体不舒服的，改天再来，第一针之后不用重新排队。',
})

/**
 * The questions are the keys, and `help` shows them in the order written here. A key made only of
 * digits would move to the front.
 */
const FAQ: Record<string, string> = {
  怎样切换城市: '点击首页左上角的城市名称，在列表中选择，或者直接搜索。打开其他城市的文章时，当前城市也会随之切换。',
  收藏的文章在哪里: '登录后点击文章下方的“收藏”，选择一个收藏夹。之后可以在“我的—我的收藏”中找到它，也可以批量移动和删除。',
  怎样把字调大: '打开“我的—设置—字体”，选择“中”或“大”。应用会重新启动，新的字号立即生效。',
  为什么收不到订阅的消息: '请先在“我的—设置”中确认“通知提醒”已经打开，再检查手机系统的省电模式是否限制了通知。',
  浏览记录会上传吗: '不会。“我的足迹”只保存在您的手机上，长按一条记录就可以删除。',
  办事指南和窗口说的不一样怎么办: '政策会不时调整，请以办理窗口的答复为准。也欢迎您在文章右上角的“投诉”中告诉我们，编辑会尽快核实更新。',
  怎样注销账号: '打开“我的—设置—注销账户”，确认后立即生效。收藏和订阅会被删除，无法恢复。',
}

/** The app's page on the feedback service. */
export const help: Form = {
  title: '常见问题',
  head: `<section class="card">${Object.entries(FAQ)
    .map(([question, answer]) => `<details><summary>${question}</summary><p>${answer}</p></details>`)
    .join('')}</section>`,
  questions: [{ name: 'question', label: '没有找到答案？', long: true, hint: '请描述您遇到的问题' }],
  send: '提交问题',
  thanks: '我们会在1个工作日内处理，并把常见的问题补充到这里。',
}

/**
 * Only the telephone number has a rule here. The other answers pass as they are sent.
 */
export const healthCode = ({ cityname }: Place): Form => ({
  title: '健康码申领',
  head: intro(`${cityname}健康码申领`, '大约需要2分钟，一个人只用申领一次。'),
  questions: [
    { name: 'who', label: '为谁申领？', choices: ['本人', '家里的老人', '孩子'] },
    { name: 'resident', label: '姓名', hint: '和证件上的一致' },
    phone(),
    { name: 'address', label: '现在的住址', hint: '街道、小区和楼栋' },
    { name: 'travelled', label: '最近7天离开过这座城市吗？', choices: ['没有', '离开过'] },
  ],
  send: '提交申领',
  thanks: '信息已经提交，核对以后会以短信告诉您结果，一般不超过24小时。',
})
