import type { LocalFile, Reply, Task } from '@/platform'
import { recordOf, same } from '@/util/records'
import { sendFile, type Envelope, type Fields } from '@/util/request'
import { Refusal } from './ask'

/** The service has answered, but has not stored the file. The message is its own; it may be empty. */
export class NotStored extends Refusal {
  constructor(
    message: string,
    readonly reply: Reply,
  ) {
    super(message, reply.data)
  }
}

function addressIn(reply: Reply<Envelope>) {
  const { state, message, data } = recordOf(reply.status === 200 ? reply.data : {}, { state: '', message: '', data: { url: '' } })
  const isStored = same(state, 1)
  if (isStored && data.url && data.url !== 'undefined') return data.url
  throw new NotStored(isStored ? '' : message, reply)
}

const addressOf = (sent: Task<Reply<Envelope>>): Task<string> => Object.assign(sent.then(addressIn), { abort: sent.abort })

type Progress = (percent: number) => void

/** Uploads a file and gives its address: `await uploadFile(file, percent => ...)`. Throws `NotStored` if the service refuses it. */
export const uploadFile = (file: LocalFile, progress?: Progress) =>
  addressOf(sendFile(file, progress, 'user.php?action=upload_file', { name: 'litpic', fields: {} }))
/** The same for a picture of a form. Then the service expects the action beside the file. */
export const uploadPicture = (file: LocalFile, progress?: Progress, fields: Fields = {}) =>
  addressOf(sendFile(file, progress, 'user.php', { name: 'litpic', fields: { action: 'upload_file', ...fields } }))
/** The same for a picture on the page of a company. */
export const uploadCompanyPicture = (file: LocalFile, progress?: Progress) =>
  addressOf(sendFile(file, progress, 'qywx/enterprise_side.php', { name: 'file', fields: { action: 'upload_img' } }))
