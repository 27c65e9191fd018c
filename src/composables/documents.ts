import { download, files, hideLoading, showLoading, toast, usePage } from '@/platform'

/** Downloads a document, stores it on the phone, shows the path in a toast, and opens the document. */
export function useDocuments() {
  const page = usePage()
  let busy = false

  return async (address: string, name = '') => {
    if (busy) return
    busy = true
    showLoading('下载中')
    const reply = await page.live(download(address)).catch(() => undefined)
    // If the service refuses, it sends JSON instead of the document.
    const file = reply?.status === 200 && !reply.file.type.includes('json') && { ...reply.file, name: name || reply.file.name }
    const path = file && (await page.live(files.keep(file)).catch(() => ''))
    busy = false
    hideLoading()
    if (!file || !path) return toast('下载失败', { icon: 'fail', mask: true })
    toast(`文件已保存：${path}`, { duration: 3000, mask: true })
    page.after(3000, () => void files.open(file).catch(() => {}))
  }
}
