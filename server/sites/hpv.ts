import { hpvNews } from '../answers/hpv.ts'
import { scene } from '../drawing/pictures.ts'
import type { Place } from '../places/cities.ts'
import { formPage, vaccination } from './forms.ts'
import { hero, type Site } from './page.ts'
import { storyList } from './stories.ts'

/** The topic about vaccinations against HPV, and the form to book one. */
export const hpvPages: Record<string, (city: Place, fields: Record<string, string>) => Site> = {
  '/news/jiujiayimiao/': city => ({
    title: `${city.cityname}九价疫苗`,
    body: `${hero(scene('medical', `hpv-${city.citycode}`, true), `${city.cityname}九价疫苗`, '哪里能约、怎么预约、几岁能打')}
${storyList('最新情报', hpvNews(city, '九价疫苗'))}
${storyList('九价资讯', hpvNews(city, '九价HPV').slice(0, 5))}`,
  }),
  '/news/jiujiayimiao/yuyue/': (_, fields) =>
    formPage(vaccination('HPV疫苗预约', fields.name ?? 'HPV疫苗接种', ['九价', '四价', '二价', '国产二价']), fields),
}
