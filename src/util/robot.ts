import { settings } from '@/app/settings'
import { open } from '@/platform'
import { rememberContact, rooted } from './navigate'
import { previewPictures } from './pictures'

/** These cities have the new chat assistant; the others the older keyword robot. */
export const hasNewRobot = (cityname: string) => ['北京', '上海', '深圳', '广州'].includes(cityname)

/** Opens the assistant of a city. If there is a `question`, the assistant answers it at once. */
export const openRobot = (city: string, question?: string) =>
  hasNewRobot(city)
    ? open('pages/new-robot/new-robot', { city, ...(question && { title: question }) })
    : open('pages/robot/robot', { city, ...(question && { keyword: question }) })

const CONSULTED = ['深圳', '上海', '北京', '广州', '郑州']

/** The chat page of a city's customer service; most cities share that of 深圳. */
export const consultation = (cityname: string) => settings.customerService[CONSULTED.indexOf(cityname)] ?? settings.customerService[0]!

const PICTURES = ['png', 'img', 'jpg', 'jpeg', 'gif']

/** Opens a link in an answer: a page, a question to `ask`, a picture, or a web address. */
export function followAnswer(href: string, { ask, web }: { ask: (question: string) => void; web: (address: string) => unknown }) {
  rememberContact(href)
  const question = href.match(/msgmenucontent=([^&]*)/)?.[1]
  if (href.includes('pages/') && !href.startsWith('http')) void open(rooted(href))
  else if (question !== undefined) ask(question)
  else if (PICTURES.some(word => href.includes(word))) void previewPictures([href])
  else if (href.includes('http')) void web(href)
}
