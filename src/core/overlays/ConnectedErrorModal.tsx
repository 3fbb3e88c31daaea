import {useEffect, useEffectEvent, useRef} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {ErrorDialog, type ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {device} from '@/platform/device'
import {keyboard} from '@/platform/keyboard'
import {clearModalError, showNextError} from '../actions/modalError'
import {useAppDispatch, useAppSelector} from '../hooks'
import {navigationService, placeOfPerson} from '../navigation/service'
import {SESSION_ENDED} from '../requests/failures'

/** The app's one dialog for failures; only its own button closes it. */
export function ConnectedErrorModal() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {showError, notices} = useAppSelector(state => state.error)
  const {error = {}, callback} = (showError && notices[0]) || {}
  // Whoever is at work when the session ends goes on after signing in; elsewhere the way leads there by itself.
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
    // The dialog is gone by now, so an error that this raises opens a new one.
    const run = afterClosing.current
    afterClosing.current = undefined
    run?.()
    showNext()
  }, [showError])

  const close = () => {
    afterClosing.current = callback
    dispatch(clearModalError())
  }
  const toSignIn = mustSignIn &&
    placeOfPerson() === 'work' && {
      label: <FormattedMessage defaultMessage="登入" id="common.login" />,
      onPress: () => navigationService.navigate({routeName: 'Login', rootRouteName: 'LoginRoute'}),
    }
  const wayOn = toSignIn || error.wayOn
  const {message, errorMessage}: ErrorDialogRecord = error
  const networkError = formatMessage({
    id: 'connectedErrorModal.networkError',
    defaultMessage: '網絡錯誤，請檢查你的網絡狀態。',
  })
  return (
    <ErrorDialog
      visible={showError}
      errors={{...error, message: message || errorMessage || networkError}}
      onClose={close}
      wayOn={
        wayOn && {
          label: wayOn.label,
          onPress: () => {
            close()
            wayOn.onPress()
          },
        }
      }
    />
  )
}
