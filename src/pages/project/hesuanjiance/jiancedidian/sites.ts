/** The labels of a place, by the service's name for its kind. */
const BLOCKS = new Map([
  ['24小时可做核酸检测机构', ['全天可做核酸']],
  ['免费检测机构', ['免费检测']],
  ['24小时可做核酸检测机构，6小时出核酸检测结果机构', ['全天可做核酸', '6小时可出结果']],
  ['6小时出核酸检测结果机构', ['6小时可出结果']],
  ['临时检测机构', ['临时检测']],
])

/** All labels of a place: those of its kind, then the chosen tags. */
export const chipsOf = (block: string, tags: string[]) => [...new Set([...(BLOCKS.get(block) ?? []), ...tags])]
