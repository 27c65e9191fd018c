import { computed, shallowRef } from 'vue'
import type { Category, ChosenPosition } from '@/api/recruiting'
import { storage, toast } from '@/platform'
import { same } from '@/util/records'

const MOST = 3

/** The positions with these names; a name can stand in several places. */
function named(tree: Category[], names: string[]): ChosenPosition[] {
  const positions = tree.flatMap(({ sub = [] }) => sub.flatMap(({ sub = [] }) => sub))
  return names.flatMap(name => positions.filter(position => position.name === name).map(({ id }) => ({ id, name })))
}

/** The positions that a seeker wants, three at most. It begins with what the form has already, whose names are in `jobText`. */
export function useChosen(jobText: string) {
  const chooseList = shallowRef<ChosenPosition[]>([])
  const before = storage.get('post_arr')

  function begin(tree: Category[]) {
    if (jobText) chooseList.value = Array.isArray(before) ? storage.getList('post_arr') : named(tree, jobText.split(','))
  }

  /** Answers whether there was room for it. */
  function add({ id, name }: ChosenPosition) {
    if (chooseList.value.length >= MOST) {
      toast(`最多选中${MOST}个职位`)
      return false
    }
    if (!chooseList.value.some(entry => (id ? same(entry.id, id) : entry.name === name)))
      chooseList.value = [...chooseList.value, { id, name }]
    return true
  }
  const remove = (at: number) => (chooseList.value = chooseList.value.filter((_, other) => other !== at))

  /** Hands the choice to the form; without one the form keeps what it had. */
  function handOver() {
    if (chooseList.value.length) storage.setAll({ stationFlag: true, post_arr: chooseList.value.map(({ id, name }) => ({ id, name })) })
  }
  return { chooseList, ids: computed(() => chooseList.value.map(({ id }) => id)), begin, add, remove, handOver }
}
