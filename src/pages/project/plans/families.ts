import IconRail from '~icons/ph/train-fill'
import IconMetro from '~icons/ph/train-simple-fill'
import type { PlanKind } from '@/api/plans'
import type { ShareDrawerProps } from '@/components/share/ShareDrawer.vue'
import { cityTopicShare, sitePath } from '@/components/share/topics'
import type { CityRef } from '@/util/city'
import { SUMMARIES, type SharedPage } from '@/util/share'
import { mobileSite } from '@/util/sites'

interface Family {
  kind: PlanKind
  icon: typeof IconRail
  /** The page of one line. */
  detail: string
  /** The page of our mobile sites that shared links open. */
  folder: string
  name: string
  /** The link at the foot of the page. */
  topic: { text: string; path: string }
}

/** Railway lines and metro lines. Their pages are almost the same. */
export const families = {
  rail: {
    kind: 'gtgh_list',
    icon: IconRail,
    detail: 'pages/project/gaotieguihua/components/details',
    folder: 'gaotieguihua',
    name: '火车高铁规划',
    topic: { text: '点击查看高铁专题', path: '/news/jichang/' },
  },
  metro: {
    kind: 'dtgh_list',
    icon: IconMetro,
    detail: 'pages/project/ditieguihua/components/details',
    folder: 'ditieguihua',
    name: '火车地铁规划',
    topic: { text: '点击查看地铁专题', path: '/news/ditiegongjiao/' },
  },
} satisfies Record<string, Family>
export type FamilyName = keyof typeof families

export function planShare({ folder, name }: Family, { cityname, citycode }: CityRef): ShareDrawerProps {
  const { content } = cityTopicShare(cityname, citycode, sitePath(`/news/${folder}/`), `${name}-${cityname}Korvena`)
  return { content: { ...(content as SharedPage), summary: { qq: SUMMARIES.qq } } }
}

export const bannerOf = ({ folder }: Family, citycode: string) =>
  mobileSite(citycode, `/news/${folder}/resource/images/banner.png`, 'https')
