import IconOffice from '~icons/ph/bank-fill'
import IconTransit from '~icons/ph/bus-fill'
import IconLeisure from '~icons/ph/tree-fill'

/** The entries of the page: outlets to search for, places to find on a map, and classes of sights with their ids. */
export const groups = [
  {
    name: '办事',
    icon: IconOffice,
    colour: '#f0793a',
    items: '派出所 公安局 街道办 出入境 教育局 民政局 公证处 社保局 车管所 住房建设局 人力资源局 政府 行政服务大厅 居委会 社区'
      .split(' ')
      .map(name => ({ kind: 'search' as const, name, id: '' })),
  },
  {
    name: '交通',
    icon: IconTransit,
    colour: '#3b8df0',
    items: '机场 码头 汽车站 地铁站 火车站'
      .split(' ')
      .map(name => ({ kind: name === '地铁站' ? ('openFeature' as const) : ('open' as const), name, id: '' })),
  },
  {
    name: '休闲',
    icon: IconLeisure,
    colour: '#2fa869',
    items: Object.entries({ 全部: '', 公园: '5', 寺庙: '50', 人文: '69', 休闲: '72', 展览馆: '53' }).map(([name, id]) => ({
      kind: 'navi' as const,
      name,
      id,
    })),
  },
]

export type Item = (typeof groups)[number]['items'][number]
