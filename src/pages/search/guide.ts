import { open } from '@/platform'

/** Opens the page of a guide. `selectCondition` is the position of the case that it shows first. */
export const openGuide = (articleName: string, city: string, selectCondition: number) =>
  open('pages/topicality/vtl/vtl', { articleName, city, selectCondition })
