import type { Directive } from 'vue'

/** For a screen reader a picker's columns are lists of options, of which one is chosen; the widget itself calls each a button. */
export const vColumns: Directive<HTMLElement, string> = {
  mounted(picker, { value }) {
    const tell = () => {
      for (const [at, column] of picker.querySelectorAll('ul').entries()) {
        column.setAttribute('role', 'listbox')
        column.setAttribute('aria-label', `${value} ${at + 1}`)
      }
      for (const option of picker.querySelectorAll('li')) {
        option.setAttribute('role', 'option')
        option.setAttribute('aria-selected', String(option.className.includes('--selected')))
      }
    }
    new MutationObserver(tell).observe(picker, { childList: true, subtree: true, attributeFilter: ['class'] })
    tell()
  },
}
