// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { download } from './http'

test.each([
  ['https://h/files/%E7%94%B3%E8%AF%B7%E8%A1%A8.docx?v=2', undefined, '申请表.docx'],
  ['https://h/get.php?id=1', 'attachment; filename="%E8%A1%A8.pdf"', '表.pdf'],
  ['https://h/get.php?id=1', "attachment; filename=x.pdf; filename*=UTF-8''%E8%A1%A8%201.pdf", '表 1.pdf'],
  ['https://h/100%.zip', undefined, '100%.zip'],
])('a download from %s (%s) gets the file name %s', async (address, disposition, name) => {
  vi.stubGlobal('fetch', async () => new Response('x', { headers: disposition ? { 'content-disposition': disposition } : {} }))
  expect((await download(address)).file.name).toBe(name)
})
