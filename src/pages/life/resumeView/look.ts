import { ref, watch } from 'vue'
import { BUSY } from '@/api/ask'
import { chosenLook, resumeLooks, resumePicture, saveLook } from '@/api/onlineResume'
import { hasSession } from '@/api/seeker'
import { needed, useReply } from '@/composables/reply'
import { useSeeker } from '@/composables/seeker'
import { useSend } from '@/composables/send'
import { onLoad, toast, usePage } from '@/platform'
import { useSignedOut } from '@/util/session'

/** How long the service may take to draw the resume. */
const PATIENCE = 11_000

/** The design and the name of the resume. For every design, the service draws a new picture. */
export function useLook() {
  const page = usePage()
  const me = useSeeker()
  const send = useSend()

  const picture = ref('')
  const drawing = ref<'under way' | 'done' | 'failed'>('under way')
  let limit: ReturnType<typeof setTimeout> | undefined

  function drawn(outcome: 'done' | 'failed') {
    clearTimeout(limit)
    drawing.value = outcome
  }
  function draw() {
    clearTimeout(limit)
    drawing.value = 'under way'
    picture.value = resumePicture()
    limit = page.after(PATIENCE, () => {
      drawn('failed')
      if (hasSession()) toast(BUSY) // without a session, the login page is open
    })
  }

  const looks = useReply(() => me.id, resumeLooks)
  watch(looks.error, error => error && hasSession() && toast('请求模板出错，请重试'))
  const template_id = ref('1')
  /** The resume's own name: as the service has stored it, and as it is typed. */
  let savedName = ''
  const resumeName = ref('')
  const nameWay = ref<0 | 1>(0)
  /** Design and name are saved together. So neither can change before both are loaded. */
  const chosen = useReply(() => me.id, chosenLook, {
    follow(look) {
      template_id.value = look.template_id
      if (resumeName.value === savedName) {
        resumeName.value = look.name
        nameWay.value = look.name ? 1 : 0
      }
      savedName = look.name
    },
  })

  function load() {
    void looks.ask()
    void chosen.ask()
    if (hasSession()) draw()
  }
  const signedOut = useSignedOut(load)
  onLoad(load)
  watch(
    () => me.id,
    (now, before) => now && before && draw(),
  )

  async function changeModel(id: string) {
    let before = ''
    const shown = drawing.value
    const kept = await send(async () => {
      await needed(chosen)
      before = template_id.value
      clearTimeout(limit)
      template_id.value = id
      drawing.value = 'under way'
      return saveLook({ template_id: id, name: savedName })
    })
    if (!kept) return
    if (kept.done) return draw()
    template_id.value = before
    if (shown === 'under way') draw()
    else drawing.value = shown
    toast(kept.message)
  }

  const renaming = ref(false)
  async function saveRename() {
    const name = nameWay.value ? resumeName.value.trim() : ''
    if (nameWay.value && !name) return toast('名称不能为空')
    const kept = await send(async () => {
      await needed(chosen)
      return saveLook({ template_id: template_id.value, ...(name && { name }) })
    })
    if (!kept?.done) return kept?.message && toast(BUSY)
    toast('修改成功', { icon: 'success' })
    savedName = resumeName.value = name
    renaming.value = false
  }

  return { signedOut, picture, drawing, drawn, load, looks, template_id, changeModel, resumeName, nameWay, renaming, saveRename }
}
