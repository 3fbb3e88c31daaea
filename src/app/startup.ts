import type {SagaIterator} from 'redux-saga'
import {call, delay, fork, join, put, select, take, takeLatest} from 'redux-saga/effects'
import {FETCH_DISTRICT, fetchSubverticalsVersion, SETUP_INITIAL_LOCALE, UPDATE_COUNTRY, UPDATE_LOCALE} from '@/intl'
import {askLeadsAhead} from '@/leads'
import {appState} from '@/platform/app-state'
import {storage} from '@/platform/storage'
import {triggerError} from '@/core/actions/modalError'
import type {Action, ErrorRecord} from '@/core/actions/requestTypes'
import {guard} from '@/core/guard'
import {handleDeepLink} from '@/core/navigation/links'
import {navReset, placeOfPerson, untilNavigationReady, untilNothingIsOpen} from '@/core/navigation/service'
import {isNetworkIssue, isSessionOver, isUnanswered} from '@/core/requests/failures'
import {VALIDATE_TOKEN, validateToken} from '@/core/session/actions'
import type {SignedInUser} from '@/core/session/actions'
import {dutyOf, handleAuthSuccess} from '@/core/session/routing'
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
import {askAhead, isOffline, settleLocale, setUp} from './setUp'
import type {SetUp} from './setUp'
import {whereTo} from './whereTo'
import type {Session} from './whereTo'

/** Lets the reset to the first screen end before the dialog shows over it. */
const DIALOG_DELAY_MS = 300
/** Payment pages come back to the app by these; the payment screen waits for them itself. */
const PAYMENT_RETURNS = ['safepay', 'platformapi']

/** The link that a start has still to open: the one that runs, or the next where it was cut off or nobody answered. */
let waitingLink: string | undefined

/** What the service said to the kept session. A refusal may pass: only whoever wants to go on after one is led to signing in. */
let refusal: 'none' | 'heard' | 'passedOver' = 'none'

interface Finding {
  session: Session
  /** Why it is not known to be held. */
  error?: ErrorRecord
}

/** Also one whose words only the status tells. */
const isRefusal = (error: ErrorRecord) => !isUnanswered(error) || error.status === 401

/** Asks the back end whose session the kept token holds. */
function* checkSession(ready?: SetUp): SagaIterator<Finding> {
  // Read only now: the person may have signed out while the start waited for the back end.
  const token: string | undefined = yield call(sessionToken.read)
  if (!token) {
    const isCutOff: boolean = ready !== undefined && (yield call(isOffline, ready))
    return {session: 'none', error: isCutOff ? {isNetworkIssue: true} : undefined}
  }
  const {nftoken}: SignedInUser = yield select(getUser)
  yield put(validateToken(token, nftoken ? ready?.account : undefined))
  const {type, error = {}}: Action = yield take([VALIDATE_TOKEN.SUCCESS, VALIDATE_TOKEN.FAILURE])
  const wasPassedOver = refusal === 'passedOver'
  refusal = 'none'
  if (type === VALIDATE_TOKEN.SUCCESS) return {session: 'held'}
  if (isSessionOver(error)) return {session: 'ended', error}
  if (isRefusal(error)) refusal = 'heard'
  return {session: wasPassedOver && isRefusal(error) ? 'refused' : 'unanswered', error}
}

/** Brings a person to where they belong now, or to the link that waits. */
function* lead({session, error}: Finding): SagaIterator {
  yield call(untilNavigationReady)
  const place = placeOfPerson()
  const way = whereTo[session][place]
  // Read only now: one may have come in the last moment.
  const link = waitingLink
  waitingLink = way !== 'over' && session === 'unanswered' ? link : undefined
  if (way === 'over' && link) return handleDeepLink(link, false)
  if (way === 'language') navReset({index: 0, routes: [{name: 'LanguageSelect'}]})
  if (way === 'signIn') {
    yield call(setSessionAside)
    navReset({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
  }
  if (way === 'in') {
    const user: SignedInUser = yield select(getUser)
    const isFree = !dutyOf(user)
    if (link && isFree) {
      handleDeepLink(link, true)
    } else {
      if (isFree && !user.firstTimeLogin) yield put(askLeadsAhead())
      yield call(handleAuthSuccess, user)
    }
  }
  // Beyond the entrance nobody waits for the check: of a line that comes and goes they learn by what they do themselves.
  const isAwaited = place === 'logo' || place === 'language'
  if (!error || !(isAwaited || session === 'ended')) return
  if (way === 'language' || way === 'signIn') yield delay(DIALOG_DELAY_MS)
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

/** A person who comes back from the store without the new version would else be left with a bare logo. */
function* insistOnUpdate(): SagaIterator {
  while (true) {
    yield put({type: APP_NEED_UPDATE})
    yield take(CLEAR_APP_UPDATE_WARNING)
    yield call(untilBackInForeground)
  }
}

/** Earlier versions of the app left the link of their next start on the device. */
function* takeKeptLink(): SagaIterator<string | null> {
  const link: string | null = yield call(storage.get, 'initialDeepLink')
  if (link) yield call(storage.remove, 'initialDeepLink')
  return link
}

function* start({destination}: Action): SagaIterator {
  waitingLink = (destination as string | undefined) || (yield call(takeKeptLink)) || waitingLink
  let ready: SetUp | undefined
  try {
    ready = (yield call(setUp)) as SetUp
    if (!ready.isTooOld) {
      yield put(fetchSubverticalsVersion())
      const finding: Finding = yield call(checkSession, ready)
      // Without a line the phone's own language serves on.
      if (!isNetworkIssue(finding.error)) yield call(settleLocale)
      yield call(lead, finding)
      yield put({type: FIRST_LOAD})
    }
  } catch (error) {
    BugReporter.logError(error)
    yield call(lead, {session: 'unanswered'})
  }
  yield put({type: INITIAL_SETUP_COMPLETE})
  if (!ready || !(yield join(ready.version))) return
  yield call(untilNothingIsOpen)
  yield call(insistOnUpdate)
}

const isLink = ({type, destination}: {type: string; destination?: unknown}) =>
  type === APP_REFRESH_WITH_LINK && !PAYMENT_RETURNS.some(mark => String(destination).includes(mark))

/** At work a link opens at once, before anything else is begun; after a pause the session is looked at beside it. */
function* openLink({destination, active}: Action): SagaIterator {
  const link = destination as string | undefined
  const place = placeOfPerson()
  const isAtWork: boolean = place === 'work' && (yield select(getIsAuthenticated))
  if (isAtWork && link) handleDeepLink(link, false)
  else waitingLink = link || waitingLink

  if (place === 'language') {
    yield put(initialSetup())
  } else if (place !== 'logo' && !(isAtWork && active)) {
    // From the logo a start leads on, and to the link at once: not to a first screen that it then covers.
    yield put(fetchSubverticalsVersion())
    yield call(lead, yield call(checkSession))
  }
  yield put({type: APP_REFRESH_WITH_LINK_COMPLETE})
}

function* refreshReferenceData(): SagaIterator {
  yield put(fetchSubverticalsVersion())
  yield put({type: FETCH_DISTRICT.REQUEST})
}

/** The whole start once more, under the overlay; what else ends the overlay meanwhile does not end this wait. */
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

function* goOnFromLanguage(): SagaIterator {
  // Whoever stands there only because nobody answered is still signed in.
  if (yield call(sessionToken.read)) {
    if (refusal === 'heard') refusal = 'passedOver'
    return yield call(startAgain)
  }
  yield call(refreshReferenceData)
  navReset({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
}

function* followLocale({refresh}: Action): SagaIterator {
  if (refresh) yield call(refreshReferenceData)
}

export function* appSaga(): SagaIterator {
  yield fork(guard(askAhead))
  yield takeLatest(INITIAL_SETUP, guard(start))
  yield takeLatest(isLink, guard(openLink))
  yield takeLatest(SETUP_INITIAL_LOCALE, guard(goOnFromLanguage))
  yield takeLatest(UPDATE_LOCALE, guard(followLocale))
  yield takeLatest(UPDATE_COUNTRY, guard(followLocale))
}
