import {clock} from '@/platform/clock'
import {getMessages} from '../../requests'
import type {ChatMessage} from '../../requests'
import {openChatLine} from './chatLine'
import type {Talk} from './talk'

/** After an attempt that led to nothing. */
const PAUSE_MS = 30_000

interface DeliveryOptions {
  /** Everything has its answer. */
  onEnd: () => void
  onRefused: (errorMessage?: string) => void
}

/** Sends what a pro left unsent, over a line of its own. Gives the way to stop it. */
export function deliver(talk: Talk, {onEnd, onRefused}: DeliveryOptions): () => void {
  const {list, outbox, userId} = talk
  const conversationId = talk.conversationId ?? ''
  let isOver = false
  let cancelAttempt = () => undefined as void

  const stop = () => {
    isOver = true
    cancelAttempt()
    line.close()
  }
  const endWhenSent = () => {
    if (!outbox.isSending()) onEnd()
  }
  const later = (attempt: () => void) => {
    if (!isOver) cancelAttempt = clock.after(PAUSE_MS, attempt)
  }
  const readHistory = async () => {
    try {
      const {data} = await getMessages(conversationId)
      if (isOver) return
      talk.tookHistory(data?.messages ?? [])
      endWhenSent()
    } catch {
      // The pro is elsewhere and has nothing to do about it.
      later(readHistory)
    }
  }

  const line = openChatLine({
    conversationId,
    userId,
    userType: 'S',
    onChange: ({connected, reconnecting}) => {
      if (!connected && !reconnecting) later(() => line.reconnect())
    },
    onSignedIn: () => {
      outbox.signedIn()
      if (outbox.unsureIds().length) void readHistory()
    },
    onReceived: ({action, data}) => {
      const localId = action === 'sendMessage' ? outbox.answered() : undefined
      if (localId) list.confirm(localId, data as ChatMessage)
      endWhenSent()
    },
    onError: ({action, errorMessage}) => {
      if (action !== 'sendMessage') return stop()
      const localId = outbox.refused()
      if (localId) list.setRefused(localId, true)
      onRefused(errorMessage)
      endWhenSent()
    },
  })
  outbox.connect(request => line.send({action: 'sendMessage', request}))
  return stop
}
