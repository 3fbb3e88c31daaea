import {useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {useSteady} from '@/Component/hooks'
import {getUnixTime} from '@/Component/texts/dateUtils'
import {amendReply, UniversalTracker} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_QUOTE_KEY} from '../requests'
import type {Quote} from '../requests'
import {postQuoteEvent} from './requests'
import type {QuoteAnswer, QuoteFeedbackEventType} from './requests'

/** The pro has had a first talk with the customer by then. */
const ASK_AFTER_MS = 1_800_000
const COLLAPSE_AFTER_MS = 60_000
const SKIP_AFTER_MS = 300_000
const THANKS_MS = 5000

/** Under these numbers the answers are counted. */
const opinionTypes: Partial<Record<QuoteFeedbackEventType, string>> = {
  CUSTOMER_ENGAGED_MISCONDUCT: '2',
  PRO_ENGAGED_MISCONDUCT: '3',
}

type Step = 'asking' | 'posting' | 'thanking'

interface Prompt {
  question: QuoteFeedbackEventType
  step: Step
}

/** One thing to do later; a new one takes the place of the old. */
function useTimer() {
  const cancel = useRef<() => void>(undefined)
  const timer = useMemo(
    () => ({
      start: (ms: number, run: () => void) => {
        cancel.current?.()
        cancel.current = clock.after(ms, run)
      },
      cancel: () => cancel.current?.(),
    }),
    [],
  )
  useEffect(() => timer.cancel, [timer])
  return timer
}

/** Which question about the quote or the customer is open, and its way from being asked to the thanks. */
export function useQuoteFeedback({id: quoteId, created, events = []}: Quote, receiverId: string | undefined) {
  const [prompt, setPrompt] = useState<Prompt>()
  const [isCollapsed, setIsCollapsed] = useState(false)
  // Timers and late replies have to know what shows now, not what showed when they began.
  const shown = useRef<Prompt>(undefined)
  const show = useCallback((next: Prompt | undefined) => {
    shown.current = next
    setPrompt(next)
  }, [])
  const turn = useTimer()
  const skipping = useTimer()
  const collapsing = useTimer()

  const send = useSteady(async (question: QuoteFeedbackEventType, value: QuoteAnswer) => {
    if (!quoteId) return
    // Answers are counted: whoever is back before the quote was read anew is not to give another.
    amendReply<Quote>([CONVERSATION_QUOTE_KEY, quoteId], {events: [...events, {eventType: question}]})
    await postQuoteEvent(quoteId, question, value)
  })
  /** Nobody waits for the outcome. */
  const skip = useSteady((question: QuoteFeedbackEventType) => void send(question, 'skip').catch(() => undefined))

  const ask = useCallback(
    (question: QuoteFeedbackEventType) => {
      show({question, step: 'asking'})
      skipping.start(SKIP_AFTER_MS, () => {
        show(undefined)
        skip(question)
      })
    },
    [show, skip, skipping],
  )

  const answer = async (value: 'yes' | 'no') => {
    const asked = shown.current
    if (asked?.step !== 'asking') return
    skipping.cancel()
    const posting: Prompt = {...asked, step: 'posting'}
    show(posting)
    try {
      await send(asked.question, value)
    } catch {
      // A call may have brought the next question meanwhile.
      if (shown.current === posting) show(undefined)
      return
    }
    const opinionType = opinionTypes[asked.question]
    if (opinionType) {
      UniversalTracker.mpEventTrack('Opinion Answer', {
        business_model: 'Lead',
        opinion_type: opinionType,
        answer: value === 'yes' ? 't' : 'f',
        receiver_id: receiverId,
      })
    }
    if (shown.current !== posting) return
    show({...asked, step: 'thanking'})
    turn.start(THANKS_MS, () => show(undefined))
  }

  /** A question that cannot wait, such as after a call, takes the place of the open one. */
  const interrupt = useCallback(
    (question: QuoteFeedbackEventType) => {
      turn.cancel()
      collapsing.cancel()
      if (shown.current?.step === 'asking') skip(shown.current.question)
      ask(question)
    },
    [ask, skip, turn, collapsing],
  )

  const isAsked = events.some(({eventType}) => eventType === 'IS_TARGET_CUSTOMER')
  useEffect(() => {
    if (!quoteId || isAsked) return
    const createdAt = typeof created === 'number' ? created : getUnixTime(created)
    turn.start(Math.max(0, createdAt + ASK_AFTER_MS - getUnixTime(new Date(clock.now()))), () => {
      ask('IS_TARGET_CUSTOMER')
      collapsing.start(COLLAPSE_AFTER_MS, () => setIsCollapsed(true))
    })
    // Asked once for each quote, whatever else becomes known of it.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [quoteId])

  return {prompt, isCollapsed, expand: () => setIsCollapsed(false), answer, interrupt}
}
