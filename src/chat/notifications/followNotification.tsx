import type {SagaIterator} from 'redux-saga'
import {call, put, select, take} from 'redux-saga/effects'
import {FormattedMessage} from 'react-intl'
import {
  FETCH_TEMP_TOKEN,
  fetchTempToken,
  getIsAuthenticated,
  isMakerPage,
  navigationService,
  triggerError,
  withTempToken,
} from '@/core'
import type {Action} from '@/core'
import type {openNotification} from './actions'
import {getNotificationLink} from './notificationLink'
import type {NotificationLink} from './notificationLink'

/** Adds a token that signs the pro in to the page. Returns undefined if that fails; the error dialog then shows. */
function* signedInAddress(address: string): SagaIterator<string | undefined> {
  yield put(fetchTempToken())
  const {type, result}: Action = yield take([FETCH_TEMP_TOKEN.SUCCESS, FETCH_TEMP_TOKEN.FAILURE])
  return type === FETCH_TEMP_TOKEN.SUCCESS ? withTempToken(address, String(result?.data ?? '')) : undefined
}

/** Opens what a notification is about. The maker's own web pages open with the pro signed in. */
export function* followNotification({notification}: ReturnType<typeof openNotification>): SagaIterator {
  let {targetUrl} = notification
  const isSignedIn: boolean = yield select(getIsAuthenticated)
  if (isSignedIn && targetUrl && isMakerPage(targetUrl)) {
    targetUrl = yield call(signedInAddress, targetUrl)
    if (!targetUrl) return
  }
  const link: NotificationLink | true | undefined = yield call(getNotificationLink, {...notification, targetUrl})
  if (!link) {
    yield put(
      triggerError({errorMessage: <FormattedMessage id="notification.invalidUrl" defaultMessage="無效路徑。" />}),
    )
  } else if (link !== true) {
    yield call(navigationService.navigate, link)
  }
}
