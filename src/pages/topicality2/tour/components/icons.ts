import { SITE_DOMAIN } from '@/app/settings'

/** A colourful icon of the maker's picture host. */
export const pictureIcon = (name: string) => `https://img.${SITE_DOMAIN}/icon/${name}.svg`
