import { clipboard, toast } from '@/platform'

/** Copies a text and shows a toast. Returns whether the phone has allowed it. */
export const copyText = (text: string) =>
  clipboard.write(text).then(
    () => {
      toast('复制成功')
      return true
    },
    () => false,
  )
