import { SITE_DOMAIN } from '@/app/settings'

/** The address of a coloured icon on our picture host. */
export const pictureIcon = (name: string) => `https://img.${SITE_DOMAIN}/icon/${name}.svg`
