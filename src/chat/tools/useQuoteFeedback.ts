import {useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {useSteady} from '@/Component/hooks'
import {getUnixTime} from '@/Component/texts/dateUtils'
import {sendOnce, UniversalTracker} from '@/core'
import {clock} from '@/platform/clock'
import {getConversationQuote} from '../requests'
import type {Quote} from '../requests'
import {postQuoteEvent} from './requests'
import type {QuoteAnswer, QuoteFeedbackEventType} from './requests'

/** The pro has had a first talk with the customer by then. */
const ASK_AFTER_MS = 1_800_000
const COLLAPSE_AFTER_MS = 60_000
const SKIP_AFTER_MS = 300_000
const THANKS_MS = 5000

/** Under these numbers the answers are counted. */
const opinionTypes: Partial<Record<QuoteFeedbackEventType, string>> = {CUSTOMER_ENGAGED_MISCONDUCT: '2', PRO_ENGAGED_MISCONDUCT: '3'}

type Step = 'asking' | 'posting' | 'thanking'

interface Prompt {
  question: QuoteFeedbackEventType
  step: Step
  send: (answer: QuoteAnswer) => Promise<unknown>
}

const countOf = (events: Quote['events'], question: QuoteFeedbackEventType) =>
  events?.filter(({eventType}) => eventType === question).length ?? 0

/** Nobody waits for the outcome. */
const skip = ({send}: Prompt) => void send('skip').catch(() => undefined)

/** One thing to do later; a new one takes the place of the old. */
function useTimer() {
  const cancel = useRef<() => void>(undefined)
  const timer = useMemo(() => ({
    start: (ms: number, run: () => void) => {
      cancel.current?.()
      cancel.current = clock.after(ms, run)
    },
    cancel: () => cancel.current?.(),
  }), [])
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

  /** Since the quote was read. */
  const sent = useRef<{eventType: QuoteFeedbackEventType}[]>([])
  const eventsNow = useSteady(() => [...events, ...sent.current])
  /** Answers are counted: after a lost reply the quote tells whether it holds one more. */
  const senderOf = useCallback((question: QuoteFeedbackEventType): Prompt['send'] => {
    if (!quoteId) return () => Promise.resolve()
    const known = countOf(eventsNow(), question)
    return sendOnce<QuoteAnswer>(answer => {
      sent.current.push({eventType: question})
      return postQuoteEvent(quoteId, question, answer)
    }, async () => countOf((await getConversationQuote(quoteId)).data?.events, question) > known)
  }, [eventsNow, quoteId])

  const ask = useCallback((question: QuoteFeedbackEventType) => {
    const asked: Prompt = {question, step: 'asking', send: senderOf(question)}
    show(asked)
    skipping.start(SKIP_AFTER_MS, () => {
      show(undefined)
      skip(asked)
    })
  }, [senderOf, show, skipping])

  const answer = async (value: 'yes' | 'no') => {
    const asked = shown.current
    if (asked?.step !== 'asking') return
    skipping.cancel()
    const posting: Prompt = {...asked, step: 'posting'}
    show(posting)
    try {
      await asked.send(value)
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
  const interrupt = useCallback((question: QuoteFeedbackEventType) => {
    turn.cancel()
    collapsing.cancel()
    if (shown.current?.step === 'asking') skip(shown.current)
    ask(question)
  }, [ask, turn, collapsing])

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
