import { open } from '@/platform'

/** The page of a whole guide; `selectCondition` is the case that it shows first. */
export const openGuide = (articleName: string, city: string, selectCondition: number) =>
  open('pages/topicality/vtl/vtl', { articleName, city, selectCondition })
