import { hasSession } from '@/api/seeker'
import { useEntry, type Entry, type EntryOptions, type EntryService } from '@/components/form/entry'
import { useSeeker } from '@/composables/seeker'
import { onLoad, onShow, usePage } from '@/platform'
import { lackSession } from '@/util/session'
import { submitPath } from '@/util/statistics'

interface ResumeEntryOptions extends Omit<EntryOptions, 'service' | 'id'> {
  /** What other pages have handed over since the form was last seen. */
  takes?: (entry: Entry) => Record<string, string | undefined>
}

/**
 * The form of a resume's entry. Unless the page knows it by itself, its address says whether it adds one (`type` "add") or
 * changes one ("edit", `id`), and the title follows.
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

/** A new entry needs no answer, but somebody who keeps it. */
function askForLogin() {
  try {
    lackSession()
  } catch {
    // The login page is open; the form stays below it.
  }
}

/** The two months of a period, "2019.07-至今". */
export const withMonths = (entry: Entry): Entry => {
  const [start_time = '', end_time = ''] = entry.time?.split('-') ?? []
  return { ...entry, start_time, end_time }
}
export const withPeriod = (entry: Entry): Entry => ({ ...entry, time: `${entry.start_time}-${entry.end_time}` })
