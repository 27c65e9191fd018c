import { defineStore } from 'pinia'
import { device, type Position } from '@/platform'

export type FontType = 's' | 'm' | 'l'

interface State {
  /** The user's position. While it is unknown, both are empty, and `position` is `undefined`. */
  lat: number | ''
  lnt: number | ''
  poiName: string
  /** Province, city and district of the region pickers. */
  address: [string, string, string]
  /** City code of that region. The app's current city is in the storage, see `util/city`. */
  citycode: string
  fontType: FontType
  readonly scale: Record<FontType, number>
  proId: string | number
  cityId: string | number
  disId: string | number
  qu: string
  readonly platform: 'Android' | 'iOS'
  showCard: boolean
  /** Position of the highlighted item of the bottom bar. */
  navBarIndex: number
}

/** The region in which the outlet finder searches. */
export type Region = Pick<State, 'address' | 'citycode' | 'proId' | 'cityId' | 'disId'>

/** Mutations that are not named after the field that they set. */
const renamed = { sizetype: 'fontType', changeNavBar: 'navBarIndex' } as const

interface Mutations extends Omit<State, 'fontType' | 'scale' | 'platform' | 'navBarIndex'> {
  sizetype: FontType
  changeNavBar: number
}

/** Data that several pages share. It isn't stored, so it is gone after a restart. */
export const useStore = defineStore('shared', {
  state: (): State => ({
    lat: '',
    lnt: '',
    poiName: '',
    address: ['广东省', '深圳市', '罗湖区'],
    citycode: 'sz',
    fontType: 's',
    scale: { s: 1, m: 1.2, l: 1.4 },
    proId: '',
    cityId: '',
    disId: '',
    qu: '全部',
    platform: device.platform === 'ios' ? 'iOS' : 'Android',
    showCard: true,
    navBarIndex: 0,
  }),
  getters: {
    position: ({ lat, lnt }): Position | undefined => (lat === '' || lnt === '' ? undefined : { latitude: lat, longitude: lnt }),
    /** The class of a text of design size `n`; see `styles/sizes.css`. */
    getSize: state => (n: number) => `size-${state.fontType}-${n}`,
  },
  actions: {
    commit<K extends keyof Mutations>(mutation: K, value: Mutations[K]) {
      const field = mutation in renamed ? renamed[mutation as keyof typeof renamed] : mutation
      this.$patch({ [field]: value })
    },
  },
})
