import type { Reply, Task } from '@/platform'
import { recordOf, same } from '@/util/records'
import { sendCompanyPicture, sendFile, type Envelope } from '@/util/request'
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

/** Uploads a file and gives its address: `await uploadFile(file, percent => ...)`. Throws `NotStored` if the service refuses it. */
export const uploadFile = (...sent: Parameters<typeof sendFile>) => addressOf(sendFile(...sent))
/** The same for a picture on the page of a company. */
export const uploadCompanyPicture = (...sent: Parameters<typeof sendCompanyPicture>) => addressOf(sendCompanyPicture(...sent))
