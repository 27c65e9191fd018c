import { ref, type Ref } from 'vue'
import type { Upload } from '@/composables/uploads'
import { stack, type Page } from '@/platform'

type Pictures = Ref<Upload[]>
/** The pictures that each page is editing. */
const edited = new WeakMap<Page, Pictures>()

/** Lets the viewer above the page remove some of its pictures. */
export const shareWithViewer = (page: Page, pictures: Pictures) => void edited.set(page, pictures)

/** The pictures of the page directly below. An empty list if it edits none. */
export const picturesBelow = (page: Page): Pictures => edited.get(stack[stack.indexOf(page) - 1]!) ?? ref([])
