import type { Query } from '@/platform'

const KEYS = ['is_job', 'citycode', 'id', 'isQy', 'isShare']

/** The query of the page; one that was opened by a scanned code has it in the code's text, whose pieces stand in a fixed order or have names. */
export function readQuery({ scene, ...query }: Query): Query {
  if (!scene) return query
  const pieces = scene.split('oo')
  if (pieces.length === 1) return Object.fromEntries(scene.split('&').map(pair => [pair.split('=')[0]!, pair.split('=')[1] ?? '']))
  const given = KEYS.map((key, at) => [key, pieces[at]]).filter(([, value]) => value && value !== 'undefined')
  return { ...query, ...Object.fromEntries(given.map(([key, value]) => [key, value === 'false' ? '' : value])) }
}
