import {useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {useStableCallback} from '@/Component/hooks'
import {getUnixTime} from '@/Component/texts/dateUtils'
import {updateCachedReply, UniversalTracker} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_QUOTE_KEY} from '../requests'
import type {Quote} from '../requests'
import {postQuoteEvent} from './requests'
import type {QuoteAnswer, QuoteFeedbackEventType} from './requests'

/** Half an hour after sending the quote, the pro has usually talked with the customer. */
const ASK_AFTER_MS = 1_800_000
const COLLAPSE_AFTER_MS = 60_000
const SKIP_AFTER_MS = 300_000
const THANKS_MS = 5000

/** The questions' codes in the analytics. */
const opinionTypes: Partial<Record<QuoteFeedbackEventType, string>> = {
  CUSTOMER_ENGAGED_MISCONDUCT: '2',
  PRO_ENGAGED_MISCONDUCT: '3',
}

type Step = 'asking' | 'posting' | 'thanking'

interface Prompt {
  question: QuoteFeedbackEventType
  step: Step
}

/** A timer that is replaced when it is started again, and cancelled on unmount. */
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

/** The open question about the quote or the customer, from asking it to the thanks for the answer. */
export function useQuoteFeedback({id: quoteId, created, events = []}: Quote, receiverId: string | undefined) {
  const [prompt, setPrompt] = useState<Prompt>()
  const [isCollapsed, setIsCollapsed] = useState(false)
  // For timers and late replies, which need the current prompt and not the one of the render in which they began.
  const shown = useRef<Prompt>(undefined)
  const show = useCallback((next: Prompt | undefined) => {
    shown.current = next
    setPrompt(next)
  }, [])
  const stepTimer = useTimer()
  const skipTimer = useTimer()
  const collapseTimer = useTimer()

  const send = useStableCallback(async (question: QuoteFeedbackEventType, value: QuoteAnswer) => {
    if (!quoteId) return
    // Noted in the cached quote at once, so that the question is not asked again before the quote is re-fetched.
    updateCachedReply<Quote>([CONVERSATION_QUOTE_KEY, quoteId], {events: [...events, {eventType: question}]})
    await postQuoteEvent(quoteId, question, value)
  })
  /** Failures are ignored: nobody waits for the outcome. */
  const skip = useStableCallback(
    (question: QuoteFeedbackEventType) => void send(question, 'skip').catch(() => undefined),
  )

  const ask = useCallback(
    (question: QuoteFeedbackEventType) => {
      show({question, step: 'asking'})
      skipTimer.start(SKIP_AFTER_MS, () => {
        show(undefined)
        skip(question)
      })
    },
    [show, skip, skipTimer],
  )

  const answer = async (value: 'yes' | 'no') => {
    const asked = shown.current
    if (asked?.step !== 'asking') return
    skipTimer.cancel()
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
    stepTimer.start(THANKS_MS, () => show(undefined))
  }

  /** Replaces the open question with one that can't wait, such as the one after a phone call. */
  const interrupt = useCallback(
    (question: QuoteFeedbackEventType) => {
      stepTimer.cancel()
      collapseTimer.cancel()
      if (shown.current?.step === 'asking') skip(shown.current.question)
      ask(question)
    },
    [ask, skip, stepTimer, collapseTimer],
  )

  const isAsked = events.some(({eventType}) => eventType === 'IS_TARGET_CUSTOMER')
  useEffect(() => {
    if (!quoteId || isAsked) return
    const createdAt = typeof created === 'number' ? created : getUnixTime(created)
    stepTimer.start(Math.max(0, createdAt + ASK_AFTER_MS - getUnixTime(new Date(clock.now()))), () => {
      ask('IS_TARGET_CUSTOMER')
      collapseTimer.start(COLLAPSE_AFTER_MS, () => setIsCollapsed(true))
    })
    // Once for each quote, and not whenever something else in it changes.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [quoteId])

  return {prompt, isCollapsed, expand: () => setIsCollapsed(false), answer, interrupt}
}
