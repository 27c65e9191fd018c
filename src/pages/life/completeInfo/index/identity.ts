import { JSEncrypt } from 'jsencrypt'
import { settings } from '@/app/settings'

const encryptor = new JSEncrypt()
encryptor.setPublicKey(settings.identityKey)

/** Encrypts an identity number. Only the service can read it. */
export function encrypted(text: string) {
  const code = encryptor.encrypt(text)
  if (!code) throw new Error('the number can’t be encrypted')
  return code
}
