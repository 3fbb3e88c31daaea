import {useState} from 'react'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'

/** For what a sheet sends: it covers itself while one request runs, and tells of a failure without closing. */
export function useSheetRequest(onClose: () => void) {
  const [isBusy, setIsBusy] = useState(false)
  const [error, setError] = useState<ErrorDialogRecord>()
  const [isTelling, setIsTelling] = useState(false)

  const tell = (failure: ErrorDialogRecord) => {
    setError(failure)
    setIsTelling(true)
  }
  /** Tells whether it succeeded. */
  const run = async <Result>(request: () => Promise<Result>, onSuccess: (result: Result) => void): Promise<boolean> => {
    setIsBusy(true)
    try {
      onSuccess(await request())
      return true
    } catch (failure) {
      tell(failure as ErrorDialogRecord)
      return false
    } finally {
      setIsBusy(false)
    }
  }
  // The back button reaches past the cover; the outcome still has to be seen.
  const close = isBusy ? undefined : onClose
  return {
    run,
    tell,
    /** For the `SheetBottom`. */
    sheet: {
      showLoading: isBusy,
      errorBox: {visible: isTelling, error, onClose: () => setIsTelling(false)},
      onClosedPress: close,
      onBackdropPress: close,
    },
  }
}
