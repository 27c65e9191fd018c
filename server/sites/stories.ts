import { localise, mobileSite, type Place } from '../cities.ts'
import { scene } from '../pictures.ts'
import { link, picture, prose, type Site } from './page.ts'
import { reads } from './reads.ts'

export const storyList = (city: Place, count = reads.length) =>
  reads
    .slice(0, count)
    .map(({ title, theme }, at) => link(mobileSite(city.citycode, `/news/${at + 1}.shtm`), `<span>${localise(title, city)}</span>${picture(scene(theme, city.citycode))}`, 'row'))
    .join('')

/** Something to read at any address; the same one always has the same text. */
export function story(city: Place, path: string): Site {
  const number = Number(path.match(/(\d+)\D*$/)?.[1] ?? path.length)
  const { title, theme, text } = reads[(number + reads.length - 1) % reads.length]!
  const [first = '', ...others] = localise(text, city).trim().split('\n')
  return {
    title: localise(title, city),
    body: `<article class="card prose"><h1>${localise(title, city)}</h1><p class="faint">${city.cityname}本地编辑部</p>
${prose(first)}${picture(scene(theme, city.citycode, true))}${prose(others.join('\n'))}</article>
<section class="card"><h2>接着看</h2>${storyList(city, 3)}</section>`,
  }
}
