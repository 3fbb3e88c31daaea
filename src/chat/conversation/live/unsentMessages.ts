import {useEffect, useState} from 'react'
import {queryClient} from '@/core'
import {createMessageList} from './messageList'
import type {MessageList} from './messageList'
import {createOutbox} from './outbox'
import type {Outbox} from './outbox'

export interface Talk {
  list: MessageList
  outbox: Outbox
}

// In the cache, so that it goes with its user. It waits for as long as the app runs.
const KEY = 'unsent-messages'
queryClient.setQueryDefaults([KEY], {gcTime: Infinity, structuralSharing: false})

/**
 * The messages of a conversation while its screen is open. Whoever leaves before a message went out finds it
 * there again, and it is sent then.
 */
export function useTalk(id: string, userId: string | undefined): Talk {
  const [talk] = useState(() =>
    queryClient.getQueryData<Talk>([KEY, id]) ?? {list: createMessageList(userId), outbox: createOutbox()})

  useEffect(() => {
    const queryKey = [KEY, id]
    const keep = () => {
      if (talk.outbox.isEmpty()) queryClient.removeQueries({queryKey, exact: true})
      else queryClient.setQueryData<Talk>(queryKey, talk)
    }
    talk.outbox.onLate(undefined)
    return () => {
      keep()
      // An upload may end after the pro has left.
      talk.outbox.onLate(keep)
    }
  }, [id, talk])
  return talk
}
