import {useEffect, useRef} from 'react'
import {useIntl} from 'react-intl'
import {ErrorDialog, type ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {device} from '@/platform/device'
import {keyboard} from '@/platform/keyboard'
import {clearModalError} from '../actions/modalError'
import {useAppDispatch, useAppSelector} from '../hooks'

/** The app's one dialog for failures; only its own button closes it. */
export function ConnectedErrorModal() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {showError, error, callback} = useAppSelector(state => state.error)
  const afterClosing = useRef<() => void>(undefined)

  useEffect(() => {
    if (showError) {
      if (device.os === 'ios') keyboard.dismiss()
      return
    }
    // The dialog is gone by now, so an error that this raises opens a new one.
    const run = afterClosing.current
    afterClosing.current = undefined
    run?.()
  }, [showError])

  const close = () => {
    afterClosing.current = callback
    dispatch(clearModalError())
  }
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
    />
  )
}
