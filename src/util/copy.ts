import { clipboard, toast } from '@/platform'

/** Copies a text for the user and says so; tells whether the phone has allowed it. */
export const copyText = (text: string) =>
  clipboard.write(text).then(
    () => {
      toast('复制成功')
      return true
    },
    () => false,
  )
