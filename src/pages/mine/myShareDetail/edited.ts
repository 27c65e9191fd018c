import { ref, type Ref } from 'vue'
import { stack, type Page } from '@/platform'

/** The pictures that a page has under edit. The viewer above it takes them away from there. */
const edited = new WeakMap<Page, Ref<string[]>>()

export function picturesUnderEdit(page: Page) {
  const pictures = ref<string[]>([])
  edited.set(page, pictures)
  return pictures
}

/** Those of the page just below; without one there are none. */
export const picturesBelow = (page: Page) => edited.get(stack[stack.indexOf(page) - 1]!) ?? ref<string[]>([])
