import 'vant/es/image-preview/style/index'
import { showImagePreview } from 'vant/es/image-preview/index'
import { actionSheet, isRepeat, openLayer, reach } from '@/platform'
import type { LongPressActions } from './pictures'

export function showPreview(urls: string[], start: number, { itemList, itemColor, success }: LongPressActions) {
  const close = () => preview.close()
  const release = openLayer(close, () => document.querySelector<HTMLElement>('.van-image-preview'))
  const options = {
    'aria-label': '大图',
    beforeClose: () => !isRepeat(),
    images: urls.map(reach),
    startPosition: start,
    showIndex: urls.length > 1,
    onClose: release,
    async onLongPress(pressed: { index: number }) {
      const chosen = await actionSheet(itemList, '', itemColor)
      if (chosen >= 0 && (await success(pressed))) close()
    },
  }
  const preview = showImagePreview(options)
}
