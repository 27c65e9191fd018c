import { computed } from 'vue'
import { deliveries } from '@/api/applications'
import { keptCompanies } from '@/api/companies'
import { keptJobs, viewedJobs } from '@/api/jobs'
import { hasSession, seekerProfile } from '@/api/seeker'
import { useReply } from '@/composables/reply'
import { useSeeker } from '@/composables/seeker'
import { onShow } from '@/platform'
import { signOut, useSignedOut } from '@/util/session'

const COUNTERS = [
  { label: '投递记录', path: 'pages/life/deliveryRecord/deliveryRecord', count: async () => (await deliveries(0, 1, 1)).count },
  {
    label: '我的收藏',
    path: 'pages/life/myCollect/myCollect',
    async count() {
      const [jobs, companies] = await Promise.all([keptJobs(1, 1), keptCompanies(1, 1)])
      return jobs.count + companies.count
    },
  },
  { label: '我的足迹', path: 'pages/package1/myFootprint/myFootprint', count: async () => (await viewedJobs(1, 1)).count },
]

/**
 * The seeker's profile, and how many applications, stars and visits there are. All of it loads whenever the page shows. Without a login
 * there is nothing.
 */
export function useAccount() {
  // This must run before `useSeeker`. After a login, the key of these requests changes, and they run again by themselves.
  onShow(() => [profile, ...counters].forEach(({ ask }) => ask()))
  const me = useSeeker()
  const ended = useSignedOut()
  const isLogin = computed(() => me.bound && Boolean(me.id) && !ended.value)

  const ofSeeker = <T>(ask: () => Promise<T>) =>
    useReply(
      () => (isLogin.value ? me.id : ''),
      async id => (id && hasSession() ? ask() : undefined), // signing out as an employer ends this session, too
    )
  const profile = ofSeeker(seekerProfile)
  const counters = COUNTERS.map(({ count, ...counter }) => ({ ...counter, ...ofSeeker(count) }))

  function leave() {
    signOut()
    Object.assign(me, { id: '', bound: false })
  }
  return { isLogin, profile, counters, leave }
}
