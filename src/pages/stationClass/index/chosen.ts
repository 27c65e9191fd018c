import { computed, shallowRef } from 'vue'
import type { Category, ChosenPosition } from '@/api/recruiting'
import { storage, toast } from '@/platform'
import { same } from '@/util/records'

const MOST = 3

/** Finds positions by their names. Several positions can have the same name. */
function named(tree: Category[], names: string[]): ChosenPosition[] {
  const positions = tree.flatMap(({ sub = [] }) => sub.flatMap(({ sub = [] }) => sub))
  return names.flatMap(name => positions.filter(position => position.name === name).map(({ id }) => ({ id, name })))
}

/** The positions that a seeker wants, three at most. It begins with those of the form; `jobText` has their names. */
export function useChosen(jobText: string) {
  const chooseList = shallowRef<ChosenPosition[]>([])
  const before = storage.get('post_arr')

  function begin(tree: Category[]) {
    if (jobText) chooseList.value = Array.isArray(before) ? storage.getList('post_arr') : named(tree, jobText.split(','))
  }

  /** Returns whether there was room for it. */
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

  /** Passes the choice to the form. Without a choice, the form stays as it was. */
  function handOver() {
    if (chooseList.value.length) storage.setAll({ stationFlag: true, post_arr: chooseList.value.map(({ id, name }) => ({ id, name })) })
  }
  return { chooseList, ids: computed(() => chooseList.value.map(({ id }) => id)), begin, add, remove, handOver }
}
