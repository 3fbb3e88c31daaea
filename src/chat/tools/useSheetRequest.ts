import {useState} from 'react'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {lackedSession, triggerError, useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'

/** Runs a sheet's requests. The sheet is covered while one is in flight, and stays open to show a failure. */
export function useSheetRequest(onClose: () => void) {
  const dispatch = useAppDispatch()
  const [isBusy, setIsBusy] = useState(false)
  const [error, setError] = useState<ErrorDialogRecord>()
  const [isTelling, setIsTelling] = useState(false)

  const tell = (failure: ErrorDialogRecord) => {
    setError(failure)
    setIsTelling(true)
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
      else tell(failure)
      return false
    } finally {
      setIsBusy(false)
    }
  }
  // The cover does not block the phone's back button, so closing is disabled until the pro can see the outcome.
  const close = isBusy ? undefined : onClose
  return {
    run,
    tell,
    /** Props for the `SheetBottom`. */
    sheet: {
      showLoading: isBusy,
      errorBox: {visible: isTelling, error, onClose: () => setIsTelling(false)},
      onClosedPress: close,
      onBackdropPress: close,
    },
  }
}
