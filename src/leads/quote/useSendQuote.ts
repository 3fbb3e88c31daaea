import {useNavigation} from '@react-navigation/native'
import {useState} from 'react'
import {delayAction, useIsMounted} from '@/Component/hooks'
import {
  BugReporter,
  isFromPreviousSession,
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
import {resetProject} from '../queries'
import type {NewQuote, ProjectDetail} from '../requests'
import {takeMonthlyPassOffer} from './monthlyPass'
import {quoteOf} from './quoteValues'
import type {QuoteValues} from './quoteValues'
import {sendQuote} from './sendQuote'
import {useWhenShown} from './useWhenShown'

const TOO_FEW_CREDITS = '00018'

/** Time for one dialog or overlay to close before the next dialog opens. */
const DIALOG_CLOSE_MS = 650
const OVERLAY_CLOSE_MS = 300
/** The back end needs a moment to create the conversation that a quote starts. */
const AFTER_SUCCESS_MS = 1000

/** "arrived": the customer already has a quote, from an earlier attempt or another device, but not this one. */
type QuoteDialog = 'monthlyPass' | 'confirm' | 'credits' | 'arrived'

/** All steps from a written quote to the conversation with the customer. */
export function useSendQuote(project: ProjectDetail, pageFromChat: boolean) {
  const dispatch = useAppDispatch()
  const whenShown = useWhenShown()
  const isMounted = useIsMounted()
  const navigation = useNavigation()
  const [dialog, setDialog] = useState<QuoteDialog>()
  const [isSent, setIsSent] = useState(false)
  /** The description that was not sent because the customer already has a quote. */
  const [unsentText, setUnsentText] = useState('')
  const closeDialog = () => setDialog(undefined)

  const start = async () => {
    keyboard.dismiss()
    const isPassOffered = await takeMonthlyPassOffer(project).catch((error: unknown) => {
      BugReporter.logError(error)
      return false
    })
    setDialog(isPassOffered ? 'monthlyPass' : 'confirm')
  }
  const declinePass = () => {
    closeDialog()
    delayAction(() => setDialog('confirm'), DIALOG_CLOSE_MS)
  }

  /** The form ignores further submits until this has resolved. */
  const send = async (values: QuoteValues) => {
    closeDialog()
    UniversalTracker.logEvent('Bid', 'Bid-Enter')
    dispatch(triggerLoading())
    const quote = quoteOf(values, project.id ?? '')
    let received: NewQuote | undefined
    try {
      received = await sendQuote(quote)
      resetProject(quote.reqId)
    } catch (cause) {
      const error = cause as ErrorRecord
      dispatch(triggerLoadingComplete())
      if (isFromPreviousSession(error)) return
      // The quote may have arrived anyway.
      if (isUnanswered(error)) resetProject(quote.reqId)
      return showFailure(error)
    }
    if (received) trackSent(project, received)
    if (!received || !isSameQuote(received, quote)) {
      dispatch(triggerLoadingComplete())
      setUnsentText(received?.comment === quote.comment ? '' : quote.comment)
      delayAction(() => setDialog('arrived'), OVERLAY_CLOSE_MS)
      return
    }
    setIsSent(true)
    await new Promise<void>(resolve => delayAction(resolve, AFTER_SUCCESS_MS))
    dispatch(triggerLoadingComplete())
    whenShown(openConversation)
  }
  const copyAndOpenChat = () => {
    if (unsentText) copyText(unsentText).catch(BugReporter.logError)
    setIsSent(true)
    openConversation()
  }
  const openConversation = () => (pageFromChat ? navigationService.goBack() : resetToConversation(project.consumerId))

  const showFailure = (error: ErrorRecord) => {
    // If a notification has closed or covered the form, this dialog would not be visible.
    if (error.errorCode === TOO_FEW_CREDITS && isMounted.current && navigation.isFocused()) {
      delayAction(() => setDialog('credits'), OVERLAY_CLOSE_MS)
      return
    }
    // The global error dialog offers to sign in again. An alert would only cover it.
    if (isSessionOver(error)) dispatch(triggerError(error))
    else showAlert('', error.errorMessage)
  }

  return {dialog, closeDialog, start, declinePass, send, isSent, unsentText, copyAndOpenChat}
}

/** Compares without regard to the order of the fields, which depends on how the form was filled in. */
const isSameQuote = (a: NewQuote, b: NewQuote) => contentOf(a) === contentOf(b)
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

/** The screens that a quote normally leads through: the home tabs, the lead view and the conversation. */
const QUOTE_FLOW = ['Supplier', 'SupplierRequestView', 'ChatScreen']

function resetToConversation(consumerId: string | undefined) {
  const params = {consumerId}
  // If a notification has led here from another screen, such as a half-written profile, that one stays open below.
  const hasOtherScreens =
    navigationRef.isReady() && navigationRef.getRootState()?.routes.some(({name}) => !QUOTE_FLOW.includes(name))
  if (hasOtherScreens) navigationService.openAbove({routeName: 'ChatScreen', params}, ['SupplierRequestView'])
  else navReset({index: 1, routes: [{name: 'Supplier'}, {name: 'ChatScreen', params}]})
}
