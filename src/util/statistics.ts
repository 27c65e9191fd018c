import { statistics, topPage } from '@/platform'

/** The queries of these pages contain names, phone numbers and resumes. So the report names only the keys. */
const PRIVATE_PAGES = ['pages/life/tuijianTalent/resume/resume', 'pages/life/superiority/index', 'pages/life/editResume/editResume']

/** Reports a visit of the current page. Pages call it when they load. */
export function submitPath() {
  const { path, query } = topPage()!
  const fields = Object.entries(query)
    .filter(([key]) => key !== 'token')
    .map(([key, value]) => `${key}=${PRIVATE_PAGES.includes(path) ? '' : value}`)
  statistics.report('page_path', fields.length ? { pageWithArgs: `${path}?${fields.join('&')}` } : { page: path })
}
