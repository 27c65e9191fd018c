import 'vant/es/action-sheet/style/index'
import 'vant/es/dialog/style/index'
import { ActionSheet } from 'vant/es/action-sheet/index'
import { closeDialog, showDialog } from 'vant/es/dialog/index'
import { createApp, h, ref, watch } from 'vue'
import { openLayer } from './layer'
import { topPage } from './pages'

let dismiss: (() => void) | undefined

/** Closes a dialog without an answer at the back key, and when the page changes. Call the returned function when the dialog closes. */
function standOver(close: () => void, layer: string) {
  const release = openLayer(close, () => document.querySelector<HTMLElement>(layer))
  const stop = watch(topPage, close)
  return () => {
    stop()
    release()
  }
}

export interface DialogOptions {
  title?: string
  content: string
  cancelText?: string
  cancelColor?: string
  confirmText?: string
  confirmColor?: string
  showCancel?: boolean
}

/** Asks a question in the system's style. Gives `undefined` if the back key, another question or another page closes it. */
export function systemDialog({
  title = '',
  content,
  cancelText = '取消',
  cancelColor = 'var(--text-soft)',
  confirmText = '确定',
  confirmColor,
  showCancel = true,
}: DialogOptions) {
  dismiss?.() // there is one system dialog; a new question closes the open one
  return new Promise<boolean | undefined>(done => {
    const answer = (yes?: boolean) => {
      release()
      dismiss = undefined
      done(yes)
    }
    dismiss = () => answer()
    const release = standOver(() => {
      closeDialog()
      answer()
    }, '.van-dialog')
    const heard = { 'aria-label': title ? `${title}：${content}` : content } // without it, the dialog has no name
    showDialog({
      ...heard,
      title,
      message: content,
      showCancelButton: showCancel,
      cancelButtonText: cancelText,
      cancelButtonColor: cancelColor,
      confirmButtonText: confirmText,
      confirmButtonColor: confirmColor,
    }).then(
      () => answer(true),
      () => answer(false),
    )
  })
}

/** Shows choices in a sheet at the bottom. Gives the position of the chosen one, or -1. */
export function actionSheet(choices: string[], title = '', color?: string) {
  return new Promise<number>(done => {
    const show = ref(true)
    const close = (chosen: number) => {
      show.value = false
      release()
      done(chosen)
    }
    const release = standOver(() => close(-1), '.van-action-sheet')
    const app = createApp(() =>
      h(ActionSheet, {
        'aria-label': title || '请选择',
        show: show.value,
        title,
        cancelText: '取消',
        actions: choices.map(name => ({ name, color })),
        teleport: 'body',
        onSelect: (_: unknown, index: number) => close(index),
        onCancel: () => close(-1),
        onClickOverlay: () => close(-1),
        onClosed: () => app.unmount(),
      }),
    )
    app.mount(document.createElement('div'))
  })
}
