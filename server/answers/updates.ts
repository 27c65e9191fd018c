import { createPrivateKey, sign } from 'node:crypto'
import { strToU8, zipSync } from 'fflate'
import type { VersionReply } from '../../src/api/updates.ts'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import type { Answers } from '../answer.ts'

/**
 * The private half of `settings.packageKey`, to sign the samples here. A release has another key, so it doesn't install anything that is
 * signed with this one.
 */
const sampleKey = createPrivateKey({
  key: Buffer.from('MC4CAQAwBQYDK2VwBCIEINNhp5QpXiHPJL+pi47LonOX/JXnVraJAUie+1RxiihW', 'base64'),
  format: 'der',
  type: 'pkcs8',
})

const withSignature = (appCode: Uint8Array) => ({ 'korvena.wgt': appCode, 'korvena.wgt.sig': sign(null, appCode, sampleKey) })
const packageOf = (version: string) =>
  withSignature(
    zipSync({ 'index.html': strToU8(`<!doctype html><meta name="version" content="${version}"><title>Korvena ${version}</title>`) }),
  )
const signed = packageOf('4.0.1')

/** A valid archive, and others that the app must refuse. */
const archives: Record<string, () => Uint8Array> = {
  '/update/korvena.zip': () => zipSync(signed),
  '/update/forged/korvena.zip': () => zipSync({ ...signed, 'korvena.wgt': strToU8('something else') }),
  '/update/leaving/korvena.zip': () => zipSync({ ...signed, '../korvena.wgt': signed['korvena.wgt'] }),
  '/update/huge/korvena.zip': () => zipSync(withSignature(new Uint8Array(60e6))),
  '/update/older/korvena.zip': () => zipSync(packageOf('3.10.0')),
}

export const updates: Answers = {
  'app_version.php': (): VersionReply => ({ new: 0, url: `https://www.${SITE_DOMAIN}/update/korvena.zip`, version: '4.0.1' }),
  ...Object.fromEntries(
    Object.entries(archives).map(([path, pack]) => [
      path,
      () => new Response(pack() as BodyInit, { headers: { 'content-type': 'application/zip' } }),
    ]),
  ),
}
