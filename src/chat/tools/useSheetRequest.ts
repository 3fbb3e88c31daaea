import {useState} from 'react'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {lackedSession, triggerError, useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'

/** Runs the requests of a sheet, which is covered while one is in flight and stays open to show an error. */
export function useSheetRequest(onClose: () => void) {
  const dispatch = useAppDispatch()
  const [isBusy, setIsBusy] = useState(false)
  const [error, setError] = useState<ErrorDialogRecord>()
  const [isErrorShown, setIsErrorShown] = useState(false)

  const showError = (newError: ErrorDialogRecord) => {
    setError(newError)
    setIsErrorShown(true)
  }
  /** Resolves with whether it succeeded. */
  const run = async <Result>(request: () => Promise<Result>, onSuccess: (result: Result) => void): Promise<boolean> => {
    setIsBusy(true)
    try {
      onSuccess(await request())
      return true
    } catch (cause) {
      const failure = cause as ErrorRecord
      if (lackedSession(failure)) dispatch(triggerError(failure))
      else showError(failure)
      return false
    } finally {
      setIsBusy(false)
    }
  }
  // The cover does not block the phone's back button, so closing is disabled until the pro can see the outcome.
  const close = isBusy ? undefined : onClose
  return {
    run,
    showError,
    /** Props for the `SheetBottom`. */
    sheet: {
      showLoading: isBusy,
      errorBox: {visible: isErrorShown, error, onClose: () => setIsErrorShown(false)},
      onClosedPress: close,
      onBackdropPress: close,
    },
  }
}
