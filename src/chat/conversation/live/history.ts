import type {ErrorRecord} from '@/core'
import {getMessages, HISTORY_PAGE_SIZE} from '../../requests'
import type {ChatMessage} from '../../requests'
import {isReadable} from '../messageModel'
import type {MessageList} from './messageList'

/** The history is replicated between machines: a message may be missing from it for this long after it was stored. */
export const HISTORY_LAG_MS = 5000

export interface HistoryState {
  /** Of the oldest page that was read; unset before the first one. */
  offset?: number
  totalCount?: number
  isFetching: boolean
  /** Why the last request failed. */
  error: ErrorRecord | null
}

interface Page {
  messages: ChatMessage[]
  offset: number
  totalCount: number
}

export const hasOlder = ({offset, totalCount = Infinity}: Pick<HistoryState, 'offset' | 'totalCount'>) =>
  offset === undefined || offset + HISTORY_PAGE_SIZE < totalCount

/** Reads the history of a conversation page by page, from the newest message backwards and without gaps. */
export function createHistory(list: MessageList, onChange: (state: HistoryState) => void) {
  let state: HistoryState = {isFetching: false, error: null}
  let runningRequests = 0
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
  /** Runs a request, and keeps its progress and its error in the state. */
  async function track<Result>(run: () => Promise<Result>): Promise<Result> {
    runningRequests += 1
    change({isFetching: true})
    try {
      const result = await run()
      change({error: null})
      return result
    } catch (error) {
      change({error: error as ErrorRecord})
      throw error
    } finally {
      runningRequests -= 1
      change({isFetching: runningRequests > 0})
    }
  }

  /**
   * Adds the next older page to the list. New messages shift the pages, so it may contain only messages that are in the
   * list already: then the page after it is added too.
   */
  const readNextPage = (conversationId: string) =>
    track(async () => {
      let hasNewMessages = false
      while (!hasNewMessages && hasOlder(state)) {
        const {messages, offset, totalCount} = await readPage(conversationId, (state.offset ?? 0) + HISTORY_PAGE_SIZE)
        hasNewMessages = list.merge(messages)
        change({offset, totalCount})
      }
    })
  let runningReadOlder: Promise<void> | undefined

  return {
    error: () => state.error,
    hasBegun: () => state.offset !== undefined,
    /** Returns the newest page, and as many more as it takes to reach messages that were stored before `since`. */
    readNewest: (conversationId: string | undefined, since: number | undefined) =>
      track(async () => {
        let page = await readPage(conversationId, 0)
        const {messages} = page
        while (since !== undefined && hasOlder(page) && !list.reaches(page.messages, since)) {
          page = await readPage(conversationId, page.offset + HISTORY_PAGE_SIZE)
          messages.push(...page.messages)
        }
        change({offset: Math.max(page.offset, state.offset ?? 0), totalCount: page.totalCount})
        return messages
      }),

    readOlder: (conversationId: string) =>
      (runningReadOlder ??= readNextPage(conversationId).finally(() => {
        runningReadOlder = undefined
      })),
  }
}
