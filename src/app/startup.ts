import type {SagaIterator} from 'redux-saga'
import {call, delay, fork, join, put, select, take, takeLatest} from 'redux-saga/effects'
import {FETCH_DISTRICT, fetchSubverticalsVersion, SETUP_INITIAL_LOCALE, UPDATE_COUNTRY, UPDATE_LOCALE} from '@/intl'
import {prefetchLeads} from '@/leads'
import {appState} from '@/platform/app-state'
import {storage} from '@/platform/storage'
import {triggerError} from '@/core/actions/modalError'
import type {Action, ErrorRecord} from '@/core/actions/requestTypes'
import {guard} from '@/core/guard'
import {handleDeepLink} from '@/core/navigation/links'
import {navReset, currentStage, untilNavigationReady, untilNothingIsOpen} from '@/core/navigation/service'
import {isNetworkIssue, isSessionOver, isUnanswered} from '@/core/requests/failures'
import {VALIDATE_TOKEN, validateToken} from '@/core/session/actions'
import type {SignedInUser} from '@/core/session/actions'
import {requiredScreenOf, handleAuthSuccess} from '@/core/session/routing'
import {setSessionAside} from '@/core/session/signOut'
import {getIsAuthenticated, getUser} from '@/core/session/slice'
import {sessionToken} from '@/core/session/token'
import {BugReporter} from '@/core/tracking/BugReporter'
import {
  APP_LOADING_COMPLETE,
  APP_NEED_UPDATE,
  APP_REFRESH_WITH_LINK,
  APP_REFRESH_WITH_LINK_COMPLETE,
  CLEAR_APP_UPDATE_WARNING,
  FIRST_LOAD,
  INITIAL_SETUP,
  INITIAL_SETUP_COMPLETE,
  initialSetup,
  triggerLoading,
  triggerLoadingComplete,
} from '@/core/shell/actions'
import {sendFirstRequestsEarly, isOffline, storeDefaultLocale, setUp} from './setUp'
import type {SetUpResult} from './setUp'
import {nextStepAfter} from './nextStep'
import type {Session} from './nextStep'

/** Lets the transition to the first screen finish before the error dialog opens. */
const DIALOG_DELAY_MS = 300
/** Parts of the links by which the AlipayHK app returns to this one. Its native module handles them. */
const PAYMENT_RETURNS = ['safepay', 'platformapi']

/** The link that the running start will open, or the next start if this one can't confirm the session. */
let waitingLink: string | undefined

/**
 * Whether the last check refused the stored session without saying that it has ended ("refused"). As that may be
 * temporary, the pro can try again from the language screen ("retrying"). Only another refusal leads to signing in.
 */
let refusal: 'none' | 'refused' | 'retrying' = 'none'

interface CheckResult {
  session: Session
  /** Why the session could not be confirmed. */
  error?: ErrorRecord
}

/** A refusal by the back end itself, or any reply with status 401. */
const isRefusal = (error: ErrorRecord) => !isUnanswered(error) || error.status === 401

/** Checks the stored session with the back end. */
function* checkSession(setUpResult?: SetUpResult): SagaIterator<CheckResult> {
  // Read only now: the pro may have signed out while the start waited for the back end.
  const token: string | undefined = yield call(sessionToken.read)
  if (!token) {
    const isPhoneOffline: boolean = setUpResult !== undefined && (yield call(isOffline, setUpResult))
    return {session: 'none', error: isPhoneOffline ? {isNetworkIssue: true} : undefined}
  }
  const {nftoken}: SignedInUser = yield select(getUser)
  // The early request for the account waits until the store holds a token. Without one it would never finish.
  yield put(validateToken(token, nftoken ? setUpResult?.account : undefined))
  const {type, error = {}}: Action = yield take([VALIDATE_TOKEN.SUCCESS, VALIDATE_TOKEN.FAILURE])
  const isRetry = refusal === 'retrying'
  refusal = 'none'
  if (type === VALIDATE_TOKEN.SUCCESS) return {session: 'confirmed'}
  if (isSessionOver(error)) return {session: 'ended', error}
  if (isRefusal(error)) refusal = 'refused'
  return {session: isRetry && isRefusal(error) ? 'refused' : 'unconfirmed', error}
}

/** Opens the right screen after a session check, or the waiting link. */
function* openNextScreen({session, error}: CheckResult): SagaIterator {
  yield call(untilNavigationReady)
  const stage = currentStage()
  const nextStep = nextStepAfter[session][stage]
  // Read only now: a link may have arrived at the last moment.
  const link = waitingLink
  // If the link can't be opened yet, it is kept in case the next check confirms the session.
  waitingLink = nextStep !== 'openLink' && session === 'unconfirmed' ? link : undefined
  if (nextStep === 'openLink' && link) return handleDeepLink(link, false)
  if (nextStep === 'language') navReset({index: 0, routes: [{name: 'LanguageSelect'}]})
  if (nextStep === 'introduction') {
    yield call(setSessionAside)
    navReset({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
  }
  if (nextStep === 'enterApp') {
    const user: SignedInUser = yield select(getUser)
    const isAccountComplete = !requiredScreenOf(user)
    if (link && isAccountComplete) {
      handleDeepLink(link, true)
    } else {
      if (isAccountComplete && !user.firstTimeLogin) yield put(prefetchLeads())
      yield call(handleAuthSuccess, user)
    }
  }
  // The pro waits for this check only on the first two screens. Elsewhere the next request reports a lost connection.
  const showsError = stage === 'logo' || stage === 'language' || session === 'ended'
  if (!error || !showsError) return
  if (nextStep === 'language' || nextStep === 'introduction') yield delay(DIALOG_DELAY_MS)
  yield put(triggerError(error))
}

const untilBackInForeground = () =>
  new Promise<void>(resolve => {
    const release = appState.onChange(status => {
      if (status !== 'active') return
      release()
      resolve()
    })
  })

/** Shows the update dialog again whenever the pro returns from the store without having updated. */
function* insistOnUpdate(): SagaIterator {
  while (true) {
    yield put({type: APP_NEED_UPDATE})
    yield take(CLEAR_APP_UPDATE_WARNING)
    yield call(untilBackInForeground)
  }
}

/** Earlier versions of the app stored the link for the next start on the device. */
function* takeStoredLink(): SagaIterator<string | null> {
  const link: string | null = yield call(storage.get, 'initialDeepLink')
  if (link) yield call(storage.remove, 'initialDeepLink')
  return link
}

function* start({destination}: Action): SagaIterator {
  waitingLink = (destination as string | undefined) || (yield call(takeStoredLink)) || waitingLink
  let setUpResult: SetUpResult | undefined
  try {
    setUpResult = (yield call(setUp)) as SetUpResult
    if (!setUpResult.isTooOld) {
      yield put(fetchSubverticalsVersion())
      const result: CheckResult = yield call(checkSession, setUpResult)
      // Offline, the app stays in the phone's language, and no default is stored.
      if (!isNetworkIssue(result.error)) yield call(storeDefaultLocale)
      yield call(openNextScreen, result)
      yield put({type: FIRST_LOAD})
    }
  } catch (error) {
    BugReporter.logError(error)
    yield call(openNextScreen, {session: 'unconfirmed'})
  }
  yield put({type: INITIAL_SETUP_COMPLETE})
  const mustUpdate: boolean = setUpResult !== undefined && (yield join(setUpResult.versionCheck))
  if (!mustUpdate) return
  yield call(untilNothingIsOpen)
  yield call(insistOnUpdate)
}

const isLink = ({type, destination}: {type: string; destination?: unknown}) =>
  type === APP_REFRESH_WITH_LINK && !PAYMENT_RETURNS.some(mark => String(destination).includes(mark))

/** A signed-in pro gets the link's screen at once. If the app was in the background, the session is checked as well. */
function* openLink({destination, active}: Action): SagaIterator {
  const link = destination as string | undefined
  const stage = currentStage()
  const isAtWork: boolean = stage === 'work' && (yield select(getIsAuthenticated))
  if (isAtWork && link) handleDeepLink(link, false)
  else waitingLink = link || waitingLink

  if (stage === 'language') {
    yield put(initialSetup())
  } else if (stage !== 'logo' && !(isAtWork && active)) {
    // On the logo screen, the start that is still running opens the link itself.
    yield put(fetchSubverticalsVersion())
    yield call(openNextScreen, yield call(checkSession))
  }
  yield put({type: APP_REFRESH_WITH_LINK_COMPLETE})
}

function* refreshReferenceData(): SagaIterator {
  yield put(fetchSubverticalsVersion())
  yield put({type: FETCH_DISTRICT.REQUEST})
}

/** Repeats the whole start under the loading overlay, which is shown again if something else hides it meanwhile. */
function* startAgain(): SagaIterator {
  yield put(initialSetup())
  let isOver = false
  while (!isOver) {
    yield put(triggerLoading())
    const {type}: Action = yield take([APP_LOADING_COMPLETE, INITIAL_SETUP_COMPLETE])
    isOver = type === INITIAL_SETUP_COMPLETE
  }
  yield put(triggerLoadingComplete())
}

function* continueFromLanguage(): SagaIterator {
  // With a stored token, the pro is on this screen only because the session could not be confirmed: try again.
  if (yield call(sessionToken.read)) {
    if (refusal === 'refused') refusal = 'retrying'
    return yield call(startAgain)
  }
  yield call(refreshReferenceData)
  navReset({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
}

function* handleLocaleChange({refresh}: Action): SagaIterator {
  if (refresh) yield call(refreshReferenceData)
}

export function* appSaga(): SagaIterator {
  yield fork(guard(sendFirstRequestsEarly))
  yield takeLatest(INITIAL_SETUP, guard(start))
  yield takeLatest(isLink, guard(openLink))
  yield takeLatest(SETUP_INITIAL_LOCALE, guard(continueFromLanguage))
  yield takeLatest(UPDATE_LOCALE, guard(handleLocaleChange))
  yield takeLatest(UPDATE_COUNTRY, guard(handleLocaleChange))
}
