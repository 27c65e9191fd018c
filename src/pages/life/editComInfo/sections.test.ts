// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { ownCompany, type OwnCompany } from '@/api/employer'
import { storage } from '@/platform'
import { resident } from '../../../../server/users'
import { startBackend } from '../../../../tests/backend'
import { filled, isComplete, sections } from './sections'

test("a company's page is complete without certification documents, but not without a photo", async () => {
  await startBackend()
  storage.setAll({ token: resident.token, user_id: resident.uid, qy_user_id: resident.uid, qy_token: 'desk-qy-token' })
  const company = { ...(await ownCompany()).company!, com_url: 'https://www.korvena.com', qy_img: ['a'] }
  const missing = (change: Partial<OwnCompany>) => isComplete({ ...company, ...change })
  expect([
    missing({ proxy_img: '', overtime: '' }),
    missing({ com_url: '' }),
    missing({ qy_img: [] }),
    missing({ industry_id: '0' }),
  ]).toEqual([true, false, false, false])
  expect(sections.map(({ fields }) => filled({ ...company, com_intro: '', cityid: '' }, fields))).toEqual([7, 5, 1])
})
