import {isNetworkIssue} from '@/core'
import type {ErrorRecord} from '@/core'
import {getConversationQuote} from '../../requests'
import type {Quote} from '../../requests'
import {addQuoteTag, deleteQuoteTag} from '../requests'

/**
 * Resolves with the new tags. If the request fails while the phone is online, this checks the quote: the attempt, or an
 * earlier one that got no reply, may have succeeded.
 */
async function sendChange(
  quoteId: string,
  send: () => Promise<unknown>,
  expected: string[],
  isDone: (tags: string[]) => boolean,
) {
  try {
    await send()
    return expected
  } catch (error) {
    if (isNetworkIssue(error as ErrorRecord)) throw error
    const reply = await getConversationQuote(quoteId).catch(() => undefined)
    const tags = reply?.data?.quoteTags ?? []
    if (reply && isDone(tags)) return tags
    throw error
  }
}

export const addTag = ({id = '', quoteTags}: Quote, tag: string) =>
  sendChange(
    id,
    () => addQuoteTag(id, tag),
    [...(quoteTags ?? []), tag],
    tags => tags.includes(tag),
  )

export const removeTag = ({id = '', quoteTags}: Quote, tag: string) =>
  sendChange(
    id,
    () => deleteQuoteTag(id, tag),
    (quoteTags ?? []).filter(other => other !== tag),
    tags => !tags.includes(tag),
  )
