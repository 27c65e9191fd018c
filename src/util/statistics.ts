import { statistics, topPage } from '@/platform'

/** Their queries hold people's names, phone numbers and résumés: only the keys are reported. */
const PRIVATE_PAGES = ['pages/life/tuijianTalent/resume/resume', 'pages/life/superiority/index', 'pages/life/editResume/editResume']

/** Reports the page on top; pages call it when they load. */
export function submitPath() {
  const { path, query } = topPage()!
  const fields = Object.entries(query)
    .filter(([key]) => key !== 'token')
    .map(([key, value]) => `${key}=${PRIVATE_PAGES.includes(path) ? '' : value}`)
  statistics.report('page_path', fields.length ? { pageWithArgs: `${path}?${fields.join('&')}` } : { page: path })
}
