import IconMoments from '~icons/ph/aperture-bold'
import IconRenew from '~icons/ph/arrows-clockwise-bold'
import IconSave from '~icons/ph/download-simple-bold'
import IconPicture from '~icons/ph/image-bold'
import IconLink from '~icons/ph/link-bold'
import IconFont from '~icons/ph/text-aa-bold'
import IconComplain from '~icons/ph/warning-circle-bold'
import IconWechat from '~icons/ph/wechat-logo-fill'
import IconQq from './IconQq.vue'

/** All items that a share drawer can have. The drawer handles the first three, and 复制链接 for a web page. The page handles the rest. */
export const items = {
  group: { text: '微信好友', icon: IconWechat, colour: '#12b76a' },
  friend: { text: '朋友圈', icon: IconMoments, colour: '#2fa84f' },
  qq: { text: 'QQ', icon: IconQq, colour: '#2f9bf0' },
  copylink: { text: '复制链接', icon: IconLink, colour: '' },
  save: { text: '保存', icon: IconSave, colour: '' },
  downImg: { text: '保存图片', icon: IconSave, colour: '' },
  makeImg: { text: '生成图片', icon: IconPicture, colour: '' },
  adjustFont: { text: '调整字号', icon: IconFont, colour: '' },
  renew: { text: '刷新', icon: IconRenew, colour: '' },
  complaintBtn: { text: '投诉', icon: IconComplain, colour: '' },
}

export type ItemName = keyof typeof items
export type ExtraItem = Exclude<ItemName, 'group' | 'friend' | 'qq'>
