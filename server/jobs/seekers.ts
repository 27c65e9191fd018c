import { ofEachUser, resident } from '../users.ts'

/** Something that a seeker has kept or looked at, and when in ms. */
export interface Kept {
  id: string
  time: number
}

/** What somebody is looking for. */
export interface Intention {
  sex: number
  identity: string
  education: number
  post: string
  post_arr: { post_id: string; name: string }[]
  citycode: string
  city: string
  position: string
  min_salary: number
  max_salary: number
}

interface Seeker {
  jobs: Kept[]
  companies: Kept[]
  footprints: Kept[]
  intention?: Intention
  /** To new jobs; `followed` once the seeker has scanned the official account's code. */
  subscription: { id: number; followed: boolean }
}

const intention: Intention = {
  sex: 1, identity: '在职', education: 5, post: '', citycode: 'sz', city: '深圳', position: '', min_salary: 12, max_salary: 20,
  post_arr: [{ post_id: '111211', name: '前端开发' }, { post_id: '121111', name: '产品经理' }],
}

/** What the market knows of each seeker; the phone's usual user has said what they want. */
export const seekerOf = ofEachUser((user): Seeker => ({ jobs: [], companies: [], footprints: [], subscription: { id: 0, followed: false }, ...(user.uid === resident.uid && { intention }) }))
