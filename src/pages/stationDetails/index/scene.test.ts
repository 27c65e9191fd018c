import { expect, test } from 'vitest'
import { readQuery } from './scene'

test.each([
  [
    { id: '5', is_job: '1' },
    { id: '5', is_job: '1' },
  ],
  [{ scene: '1ooszoo123oofalseoot' }, { is_job: '1', citycode: 'sz', id: '123', isQy: '', isShare: 't' }],
  [
    { scene: '1ooszoo123ooundefinedoot', isQy: 'true' },
    { is_job: '1', citycode: 'sz', id: '123', isQy: 'true', isShare: 't' },
  ],
  [
    { scene: 'falseoogzoo77oofalseoot', is_job: '1' },
    { is_job: '', citycode: 'gz', id: '77', isQy: '', isShare: 't' },
  ],
  [
    { scene: 'id=5&is_job=1&citycode=sz', id: '9', f: '1' },
    { id: '5', is_job: '1', citycode: 'sz' },
  ],
])('the query %o is read as %o', (query, read) => expect(readQuery(query)).toEqual(read))
