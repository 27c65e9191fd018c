import { computed, ref } from 'vue'
import type { Outcome } from '@/api/ask'
import { adding } from '@/api/lost'
import { useSend, wasDone } from '@/composables/send'
import { toast, usePage } from '@/platform'
import { agrees } from '@/util/modal'
import { recordOf } from '@/util/records'
import { useOwnPage } from '@/util/session'
import type { Choice } from './choices'
import { useFormRecord, useInput, useRequired } from './filling'

// The form for one entry of a list, such as a school in a resume. A page names the fields and the service; `useEntry` loads, checks,
// saves and deletes the entry, and `<EntryForm>` draws it.

/** The entry by its field names. It may have fields that the form doesn't show; they are sent back unchanged. */
export type Entry = Record<string, string>

interface Named {
  name: string
  label: string
  placeholder: string
  optional?: boolean
}

/** A row of the form: a text, a picker, a link to another page, or a period from `start_time` to `end_time`. */
export type Field =
  | (Named & { maxlength: number })
  | (Named & { choice: Choice })
  | (Named & { open: (entry: Entry) => void })
  | { label: string; period: true }

export const namesOf = (field: Field) => ('period' in field ? ['start_time', 'end_time'] : [field.name])

export interface EntryService {
  list: () => Promise<{ id: string }[]>
  detail: (id: string) => Promise<object>
  add: (entry: object) => Promise<Outcome>
  update: (id: string, entry: object) => Promise<Outcome>
  remove: (id: string) => Promise<Outcome>
}

export interface EntryOptions {
  fields: Field[]
  service: EntryService
  /** The entry to load. Without it, the form begins empty. */
  id?: string
  /** "add" has a button to save, "edit" also one to delete. Without a mode there are no buttons. */
  mode?: 'add' | 'edit'
  /** Going back asks only if something has changed. Otherwise it asks if any field is filled. */
  looks?: boolean
  /** The toast if a required field is empty. */
  incomplete?: string
  /** Changes the entry after it was loaded. */
  read?: (entry: Entry) => Entry
  /** Changes the entry before it is sent. */
  written?: (entry: Entry) => object
}

export type EntryForm = ReturnType<typeof useEntry>

/** `const entry = useEntry({ fields, service, id, mode: 'edit' })`, then `<EntryForm :entry>`. */
export function useEntry({
  fields,
  service,
  id,
  mode,
  looks,
  incomplete = '信息填写不完整',
  read = entry => entry,
  written = entry => entry,
}: EntryOptions) {
  const page = usePage()
  const send = useSend()
  const blank: Entry = Object.fromEntries(fields.flatMap(namesOf).map(name => [name, '']))
  const form = ref<Entry>({ ...blank })

  const record = useFormRecord<object>(
    async () => (id ? service.detail(id) : {}),
    loaded => (form.value = id ? read(recordOf(loaded, blank)) : { ...blank }),
  )

  const required = computed(() => fields.filter(field => !('optional' in field && field.optional)).flatMap(namesOf))
  const { lacks, complete } = useRequired(() => Object.fromEntries(required.value.map(name => [name, form.value[name]])))
  /** The first field names the entry, such as the school. */
  const title = namesOf(fields[0]!)[0]!
  const isIt = (row: object, entry: object) => recordOf(row, blank)[title] === recordOf(entry, blank)[title]
  const store = mode === 'add' ? adding({ ...service, change: service.update, isIt }) : (entry: object) => service.update(id!, entry)
  if (id) useOwnPage()
  let isSaved = false
  const isFilled = () => Object.values(form.value).some(value => String(value ?? '') !== '')
  const { settle, leave } = useInput(() => form.value, { asks: changed => !isSaved && (looks ? changed : isFilled()) })

  async function save() {
    if (isSaved) return // the page closes in a moment
    if (!complete()) return toast(incomplete)
    const entry = written(form.value)
    const outcome = await send(() => store(entry), '保存中')
    if (!outcome) return
    if (!outcome.done) return toast(outcome.message && '网络繁忙，请稍后重试')
    isSaved = true
    settle()
    toast('保存成功', { icon: 'success' })
    page.after(500, () => void leave())
  }

  async function remove() {
    const yes = await agrees({ concent: '是否确认删除？', confirmVal: '确定', cancelVal: '取消' })
    if (!yes) return
    if (wasDone(await send(() => service.remove(id!)))) void leave()
  }

  return { form, record, fields, mode, lacks, save, remove }
}
