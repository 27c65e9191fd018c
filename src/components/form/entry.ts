import { computed, ref } from 'vue'
import type { Outcome } from '@/api/ask'
import { adding } from '@/api/lost'
import { useSend, wasDone } from '@/composables/page'
import { toast, usePage } from '@/platform'
import { agrees } from '@/util/modal'
import { recordOf } from '@/util/records'
import type { Choice } from './choices'
import { useFormRecord, useInput, useRequired } from './filling'

/** An entry of a list that somebody keeps, such as a school of a resume. What only the service knows of it goes back as it came. */
export type Entry = Record<string, string>

interface Named {
  name: string
  label: string
  placeholder: string
  optional?: boolean
}

/** A row of an entry's form: a text, a picker, a way to another page, or a period from `start_time` to `end_time`. */
export type Field =
  | (Named & { maxlength: number })
  | (Named & { choice: Choice })
  | (Named & { open: (entry: Entry) => void })
  | { label: string; period: true }

export const namesOf = (field: Field) => ('period' in field ? ['start_time', 'end_time'] : [field.name])

/** Where the entries are kept. */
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
  /** The entry to change; without it the form adds one. */
  id?: string
  /** Whether the form can add, or change and delete; a form that can do neither has no buttons. */
  mode?: 'add' | 'edit'
  /** What was only looked at is left without a question. */
  looks?: boolean
  /** What is said when something is missing. */
  incomplete?: string
  /** Completes a record as it comes, and one that is about to be sent. */
  read?: (entry: Entry) => Entry
  written?: (entry: Entry) => object
}

export type EntryForm = ReturnType<typeof useEntry>

/** The form of an entry: loads it, tells what is missing, keeps it or deletes it, and leaves. `<EntryForm>` draws it. */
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
    loaded => {
      if (id) form.value = read(recordOf(loaded, blank))
    },
  )

  const required = computed(() => fields.filter(field => !('optional' in field && field.optional)).flatMap(namesOf))
  const { lacks, complete } = useRequired(() => Object.fromEntries(required.value.map(name => [name, form.value[name]])))
  /** An entry is called by its first field. */
  const name = namesOf(fields[0]!)[0]!
  const isIt = (row: object, entry: object) => recordOf(row, blank)[name] === recordOf(entry, blank)[name]
  const keep = mode === 'add' ? adding({ ...service, change: service.update, isIt }) : (entry: object) => service.update(id!, entry)
  let done = false
  const isFilled = () => Object.values(form.value).some(value => String(value ?? '') !== '')
  const { settle, leave } = useInput(() => form.value, { asks: changed => !done && (looks ? changed : isFilled()) })

  async function save() {
    if (done) return // the page is about to go
    if (!complete()) return toast(incomplete)
    const entry = written(form.value)
    const saved = await send(() => keep(entry), '保存中')
    if (!saved) return
    if (!saved.done) return toast(saved.message && '网络繁忙，请稍后重试')
    done = true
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
