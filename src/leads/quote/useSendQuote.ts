import {useNavigation} from '@react-navigation/native'
import {useState} from 'react'
import {delayAction, useIsOpen} from '@/Component/hooks'
import {
  BugReporter,
  isOfFormerSession,
  isSessionOver,
  isUnanswered,
  navigationRef,
  navigationService,
  navReset,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
} from '@/core'
import type {ErrorRecord} from '@/core'
import {showAlert} from '@/platform/alert'
import {copyText} from '@/platform/clipboard'
import {keyboard} from '@/platform/keyboard'
import {getRequestIntentionType} from '../leadRules'
import {readProjectAnew} from '../queries'
import type {NewQuote, ProjectDetail} from '../requests'
import {takeMonthlyPassOffer} from './monthlyPass'
import {quoteOf} from './quoteValues'
import type {QuoteValues} from './quoteValues'
import {sendQuote} from './sendQuote'
import {useWhenShown} from './useWhenShown'

const TOO_FEW_CREDITS = '00018'

/** One dialog has gone before the next one comes. */
const AFTER_OFFER_MS = 650
const AFTER_OVERLAY_MS = 300
/** The conversation that the quote opens needs a moment on the back end. */
const AFTER_SUCCESS_MS = 1000

/** "arrived": an earlier quote is with the customer, or one from another device, but not this one. */
type QuoteDialog = 'monthlyPass' | 'confirm' | 'credits' | 'arrived'

/** The road from a written quote to the conversation with the customer. */
export function useSendQuote(project: ProjectDetail, pageFromChat: boolean) {
  const dispatch = useAppDispatch()
  const whenShown = useWhenShown()
  const isOpen = useIsOpen()
  const screen = useNavigation()
  const [dialog, setDialog] = useState<QuoteDialog>()
  const [isSent, setIsSent] = useState(false)
  /** What was written beside a quote that the customer has already. */
  const [unsent, setUnsent] = useState('')
  const closeDialog = () => setDialog(undefined)

  const start = async () => {
    keyboard.dismiss()
    try {
      setDialog((await takeMonthlyPassOffer(project)) ? 'monthlyPass' : 'confirm')
    } catch (error) {
      BugReporter.logError(error)
    }
  }
  const declinePass = () => {
    closeDialog()
    delayAction(() => setDialog('confirm'), AFTER_OFFER_MS)
  }

  /** Lasts until the pro is on the way to the conversation, so that the form takes no second order meanwhile. */
  const send = async (values: QuoteValues) => {
    closeDialog()
    UniversalTracker.logEvent('Bid', 'Bid-Enter')
    dispatch(triggerLoading())
    const quote = quoteOf(values, project.id ?? '')
    let taken: NewQuote | undefined
    try {
      taken = await sendQuote(quote)
      readProjectAnew(quote.reqId)
    } catch (cause) {
      const error = cause as ErrorRecord
      dispatch(triggerLoadingComplete())
      if (isOfFormerSession(error)) return
      // It may have arrived all the same.
      if (isUnanswered(error)) readProjectAnew(quote.reqId)
      return explain(error)
    }
    if (taken) trackSent(project, taken)
    if (!taken || !isSame(taken, quote)) {
      dispatch(triggerLoadingComplete())
      setUnsent(taken?.comment === quote.comment ? '' : quote.comment)
      delayAction(() => setDialog('arrived'), AFTER_OVERLAY_MS)
      return
    }
    setIsSent(true)
    await new Promise<void>(resolve => delayAction(resolve, AFTER_SUCCESS_MS))
    dispatch(triggerLoadingComplete())
    whenShown(openConversation)
  }
  const takeUnsent = () => {
    if (unsent) copyText(unsent).catch(BugReporter.logError)
    setIsSent(true)
    openConversation()
  }
  const openConversation = () => (pageFromChat ? navigationService.goBack() : resetToConversation(project.consumerId))

  const explain = (error: ErrorRecord) => {
    // Where a notification has closed or covered the form, its dialog would show nowhere.
    if (error.errorCode === TOO_FEW_CREDITS && isOpen.current && screen.isFocused()) {
      delayAction(() => setDialog('credits'), AFTER_OVERLAY_MS)
      return
    }
    // The app's own dialog for failures leads to signing in; an alert would only stand before it.
    if (isSessionOver(error)) dispatch(triggerError(error))
    else showAlert('', error.errorMessage)
  }

  return {dialog, closeDialog, start, declinePass, send, isSent, unsent, takeUnsent}
}

/** The form's fields may have been filled in another order. */
const isSame = (one: NewQuote, other: NewQuote) => contentOf(one) === contentOf(other)
const contentOf = (quote: NewQuote) => JSON.stringify(quote, Object.keys(quote).sort())

function trackSent(project: ProjectDetail, {createNewTemplate}: NewQuote) {
  UniversalTracker.logEvent('Bid', 'Bid-Success')
  if (createNewTemplate) UniversalTracker.mpEventTrack('Quote Template Created', {business_model: 'Lead'})
  UniversalTracker.mpEventTrack('Quote Submitted', {
    project_name: project.categoryLabel,
    business_model: 'Lead',
    category_id: project.categoryId,
    category_name: project.categoryLabel,
    request_intention_type: getRequestIntentionType(project),
  })
}

const ROAD = ['Supplier', 'SupplierRequestView', 'ChatScreen']

function resetToConversation(consumerId: string | undefined) {
  const params = {consumerId}
  // A notification may have led here from a half-written profile: that stays open below.
  const isMoreOpen =
    navigationRef.isReady() && navigationRef.getRootState()?.routes.some(({name}) => !ROAD.includes(name))
  if (isMoreOpen) navigationService.openAbove({routeName: 'ChatScreen', params}, ['SupplierRequestView'])
  else navReset({index: 1, routes: [{name: 'Supplier'}, {name: 'ChatScreen', params}]})
}
