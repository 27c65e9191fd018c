import { bodyOf, requestApp, type Fields } from '@/util/request'
import { mustList, recordOf } from '@/util/text'
import { askRecruiting } from './recruiting'
import { seeker } from './seeker'

/** A file that a seeker has uploaded as a resume. */
export interface ResumeAttachment {
  id: string
  file_name: string
  file_url: string
  /** When it was uploaded, as a text to show. */
  created_at: string
  /** "1" under review, "2" passed, "3" refused. */
  status: string
}

const ATTACHMENT: ResumeAttachment = { id: '', file_name: '', file_url: '', created_at: '', status: '' }

export async function resumeAttachments() {
  const reply = await askRecruiting<{ data?: unknown }>('view_resume', { ...seeker(), t: Date.now() })
  return mustList(reply?.data?.data, ATTACHMENT)
}

export interface OnlineResume {
  /** The seeker has begun one. */
  written: boolean
  /** It holds what employers ask for and may be sent. */
  complete: boolean
}

export async function onlineResume(): Promise<OnlineResume> {
  const reply = await askRecruiting<{ had_write?: unknown; onLine_resume?: unknown }>('checkLineResume', seeker(), 'POST')
  if (!reply?.data || !('had_write' in reply.data)) throw new Error('the state of the resume has not come')
  const is = (value: unknown) => Boolean(value) && value !== '0'
  return { written: is(reply.data.had_write), complete: is(reply.data.onLine_resume) }
}

/** The address to which employers write; empty as long as the seeker has given none. */
export async function seekerEmail() {
  const reply = await askRecruiting<{ data?: unknown }>('base_info', { ...seeker(), t: Date.now() })
  if (!reply?.data) throw new Error('the basic information has not come')
  return recordOf(reply.data.data, { email: '' }).email
}

const aboutEmail = async (action: string, fields: Fields) => bodyOf(await requestApp('qywx/recruitment.php', { action, ...fields }, 'POST'))

/** Has a code sent to an address. */
export const sendEmailCode = (email: string) => aboutEmail('send_email_yzm', { email, user_id: seeker().user_id })
/** Keeps the address, once its code has been given. */
export const saveEmail = (email: string, yzm: string) => aboutEmail('update_base_email', { ...seeker(), email, yzm })
