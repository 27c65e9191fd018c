import { ref, type Ref } from 'vue'
import { stack, type Page } from '@/platform'

/** The pictures that each page is editing. The viewer above such a page can remove some of them. */
const edited = new WeakMap<Page, Ref<string[]>>()

export function picturesUnderEdit(page: Page) {
  const pictures = ref<string[]>([])
  edited.set(page, pictures)
  return pictures
}

/** The pictures of the page directly below. An empty list if it edits none. */
export const picturesBelow = (page: Page) => edited.get(stack[stack.indexOf(page) - 1]!) ?? ref<string[]>([])
