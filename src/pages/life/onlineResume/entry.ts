import { hasSession } from '@/api/seeker'
import { useEntry, type Entry, type EntryOptions, type EntryService } from '@/components/form/entry'
import { useSeeker } from '@/composables/seeker'
import { onLoad, onShow, usePage } from '@/platform'
import { failWithoutSession } from '@/util/session'
import { submitPath } from '@/util/statistics'

interface ResumeEntryOptions extends Omit<EntryOptions, 'service' | 'id'> {
  /** Fields that other pages have filled since the form was last shown. */
  takes?: (entry: Entry) => Record<string, string | undefined>
}

/**
 * The form for one entry of a resume. By default, the page's address says whether it adds an entry (`type` "add") or changes one ("edit",
 * with its `id`), and the title follows.
 */
export function useResumeEntry(name: string, service: EntryService, { takes = () => ({}), ...options }: ResumeEntryOptions) {
  const page = usePage()
  const { type, id } = page.query
  const asked = type === 'add' || type === 'edit' ? type : undefined
  if (name && asked === 'edit') page.title = `编辑${name}`
  const entry = useEntry({ mode: asked, ...options, service, id })
  useSeeker()
  onLoad(submitPath)
  onLoad(() => {
    if (!id && !hasSession()) askForLogin()
  })
  onShow(() => {
    for (const [field, text] of Object.entries(takes(entry.form.value))) if (text !== undefined) entry.form.value[field] = text
  })
  return entry
}

/** A new entry loads nothing, so no request would open the login. But the user must be signed in to save it. */
function askForLogin() {
  try {
    failWithoutSession()
  } catch {
    // The login page is open; the form stays below it.
  }
}

/** Splits a period, "2019.07-至今", into its two months. */
export const withMonths = (entry: Entry): Entry => {
  const [start_time = '', end_time = ''] = entry.time?.split('-') ?? []
  return { ...entry, start_time, end_time }
}
export const withPeriod = (entry: Entry): Entry => ({ ...entry, time: `${entry.start_time}-${entry.end_time}` })
