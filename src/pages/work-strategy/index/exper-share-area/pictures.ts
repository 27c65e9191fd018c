import { uploadPictures } from '@/api/posts'
import type { PictureRules } from '@/composables/addPictures'

/** The rules for the pictures of a post. */
export const postPictures: PictureRules = { most: 9, send: uploadPictures, hint: '图片目前仅支持jpg,jpeg,png格式' }
