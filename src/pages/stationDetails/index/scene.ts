import type { Query } from '@/platform'

const KEYS = ['is_job', 'citycode', 'id', 'isQy', 'isShare']

/**
 * The query of the page. If a scanned code has opened it, the fields are in `scene`: with their names, or in a fixed order with "oo"
 * between them.
 */
export function readQuery({ scene, ...query }: Query): Query {
  if (!scene) return query
  const pieces = scene.split('oo')
  if (pieces.length === 1) return Object.fromEntries(scene.split('&').map(pair => [pair.split('=')[0]!, pair.split('=')[1] ?? '']))
  const given = KEYS.map((key, at) => [key, pieces[at]]).filter(([, value]) => value && value !== 'undefined')
  return { ...query, ...Object.fromEntries(given.map(([key, value]) => [key, value === 'false' ? '' : value])) }
}
