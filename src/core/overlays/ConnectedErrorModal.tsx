import {useEffect, useEffectEvent, useRef} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {ErrorDialog, type ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {device} from '@/platform/device'
import {keyboard} from '@/platform/keyboard'
import {clearModalError, showNextError} from '../actions/modalError'
import {useAppDispatch, useAppSelector} from '../hooks'
import {navigationService, currentStage} from '../navigation/service'
import {SESSION_ENDED} from '../requests/failures'
import {triggerLoadingComplete} from '../shell/actions'

/** The app's global error dialog. Only its buttons close it. */
export function ConnectedErrorModal() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {showError, notices} = useAppSelector(state => state.error)
  const {error = {}, callback} = (showError && notices[0]) || {}
  // If the session ends while the pro is working, the dialog offers to sign in. The start screens lead there anyway.
  const mustSignIn = useAppSelector(({auth}) => !auth.isAuthenticated) && error.errorCode === SESSION_ENDED
  const afterClosing = useRef<() => void>(undefined)
  const showNext = useEffectEvent(() => {
    if (notices.length) dispatch(showNextError())
  })

  useEffect(() => {
    if (showError) {
      if (device.os === 'ios') keyboard.dismiss()
      return
    }
    // The dialog has closed, so an error that the callback triggers opens a new one.
    const runCallback = afterClosing.current
    afterClosing.current = undefined
    runCallback?.()
    showNext()
  }, [showError])

  const close = (secondaryAction?: () => void) => {
    // The action comes last: the callback may open a screen, which must not cover the sign-in.
    afterClosing.current = () => {
      callback?.()
      secondaryAction?.()
    }
    dispatch(clearModalError())
  }
  const toSignIn = mustSignIn &&
    currentStage() === 'work' && {
      label: <FormattedMessage defaultMessage="登入" id="common.login" />,
      onPress: () => {
        // The loading overlay of a request that is still in flight would cover the sign-in.
        dispatch(triggerLoadingComplete())
        navigationService.navigate({routeName: 'Login', rootRouteName: 'LoginRoute'})
      },
    }
  const secondaryAction = toSignIn || error.secondaryAction
  const {message, errorMessage}: ErrorDialogRecord = error
  const networkError = formatMessage({
    id: 'connectedErrorModal.networkError',
    defaultMessage: '網絡錯誤，請檢查你的網絡狀態。',
  })
  return (
    <ErrorDialog
      visible={showError}
      errors={{...error, message: message || errorMessage || networkError}}
      onClose={() => close()}
      secondaryAction={
        secondaryAction && {
          label: secondaryAction.label,
          onPress: () => close(secondaryAction.onPress),
        }
      }
    />
  )
}
