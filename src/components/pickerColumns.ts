import type { Directive } from 'vue'

const names = new WeakMap<HTMLElement, string>()

function tell(picker: HTMLElement) {
  const columns = picker.querySelectorAll('ul')
  for (const [at, column] of columns.entries()) {
    column.setAttribute('role', 'listbox')
    column.setAttribute('aria-label', columns.length > 1 ? `${names.get(picker)} ${at + 1}` : names.get(picker)!)
  }
  for (const option of picker.querySelectorAll('li')) {
    option.setAttribute('role', 'option')
    option.setAttribute('aria-selected', String(option.className.includes('--selected')))
  }
}

/**
 * Makes a picker readable for a screen reader: each column is a list of options, and one of them is chosen. The widget itself makes each
 * option a button.
 */
export const vColumns: Directive<HTMLElement, string> = {
  mounted(picker, { value }) {
    names.set(picker, value)
    new MutationObserver(() => tell(picker)).observe(picker, { childList: true, subtree: true, attributeFilter: ['class'] })
    tell(picker)
  },
  // A picker may serve several fields in turn.
  updated(picker, { value, oldValue }) {
    if (value === oldValue) return
    names.set(picker, value)
    tell(picker)
  },
}
