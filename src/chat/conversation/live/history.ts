import type {ErrorRecord} from '@/core'
import {getMessages, HISTORY_PAGE} from '../../requests'
import type {ChatMessage} from '../../requests'
import {isReadable} from '../messageModel'
import type {MessageList} from './messageList'

/** The history is replicated between machines: a message may be missing from it for this long after it was stored. */
export const HISTORY_BEHIND_MS = 5000

export interface HistoryState {
  /** Of the oldest page that was read; unset before the first one. */
  offset?: number
  totalCount?: number
  isFetching: boolean
  /** Why the last reading failed. */
  error: ErrorRecord | null
}

interface Page {
  messages: ChatMessage[]
  offset: number
  totalCount: number
}

export const hasOlder = ({offset, totalCount = Infinity}: Pick<HistoryState, 'offset' | 'totalCount'>) =>
  offset === undefined || offset + HISTORY_PAGE < totalCount

/** Reads the history of a conversation page by page, from the newest message backwards and without gaps. */
export function createHistory(list: MessageList, onChange: (state: HistoryState) => void) {
  let state: HistoryState = {isFetching: false, error: null}
  let running = 0
  const change = (part: Partial<HistoryState>) => {
    state = {...state, ...part}
    onChange(state)
  }

  async function readPage(conversationId: string | undefined, offset: number): Promise<Page> {
    // Without an id the conversation has not begun, and has no messages.
    const {data} = conversationId ? await getMessages(conversationId, offset) : {}
    return {
      messages: (data?.messages ?? []).filter(isReadable),
      offset: Math.max(offset, data?.offset ?? 0),
      totalCount: data?.totalCount ?? 0,
    }
  }
  /** Runs a request and keeps its progress and error in the state; rejects with the same error. */
  async function read<Result>(run: () => Promise<Result>): Promise<Result> {
    running += 1
    change({isFetching: true})
    try {
      const result = await run()
      change({error: null})
      return result
    } catch (error) {
      change({error: error as ErrorRecord})
      throw error
    } finally {
      running -= 1
      change({isFetching: running > 0})
    }
  }

  let older: Promise<void> | undefined
  /** Adds the next older page to the list. New messages shift the pages: one without unknown messages is skipped. */
  const readNextPages = (conversationId: string) =>
    read(async () => {
      let isNew = false
      while (!isNew && hasOlder(state)) {
        const {messages, offset, totalCount} = await readPage(conversationId, (state.offset ?? 0) + HISTORY_PAGE)
        isNew = list.merge(messages)
        change({offset, totalCount})
      }
    })

  return {
    error: () => state.error,
    hasBegun: () => state.offset !== undefined,
    /** Returns the newest page, and as many more as it takes to reach messages that were stored before `since`. */
    readNewest: (conversationId: string | undefined, since: number | undefined) =>
      read(async () => {
        let page = await readPage(conversationId, 0)
        const {messages} = page
        while (since !== undefined && hasOlder(page) && !list.reaches(page.messages, since)) {
          page = await readPage(conversationId, page.offset + HISTORY_PAGE)
          messages.push(...page.messages)
        }
        change({offset: Math.max(page.offset, state.offset ?? 0), totalCount: page.totalCount})
        return messages
      }),

    readOlder: (conversationId: string) =>
      (older ??= readNextPages(conversationId).finally(() => {
        older = undefined
      })),
  }
}
