import type { Component } from 'vue'
import AnswerCard from './cards/AnswerCard.vue'
import ArticleCard from './cards/ArticleCard.vue'
import CloserCard from './cards/CloserCard.vue'
import GroupsCard from './cards/GroupsCard.vue'
import PolicyCard from './cards/PolicyCard.vue'
import RelatedCard from './cards/RelatedCard.vue'
import SpecialPlaces from './cards/SpecialPlaces.vue'
import TextCard from './cards/TextCard.vue'
import TravelCard from './cards/TravelCard.vue'
import TravelTip from './cards/TravelTip.vue'
import WelcomeCard from './cards/WelcomeCard.vue'
import type { CardType } from './items'

/** The component for each type of card. It gets the card as `item`, and takes the actions from `useChat`. */
export const cards: Record<CardType, Component> = {
  init: WelcomeCard,
  answer: AnswerCard,
  answer1: CloserCard,
  article: ArticleCard,
  relevantQ: RelatedCard,
  oldRecom: GroupsCard,
  oldAnswer: TextCard,
  noplace: TextCard,
  say: TextCard,
  standardgoout: TravelCard,
  standartip1: TravelTip,
  standartip2: TravelTip,
  standartip3: TravelTip,
  tipinputplace: TravelTip,
  special: SpecialPlaces,
  onetosomplace: PolicyCard,
}
