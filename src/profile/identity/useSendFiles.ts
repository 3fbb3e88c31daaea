import {useRef} from 'react'
import {
  getIsAuthenticated,
  getUser,
  IN_REVIEW,
  triggerError,
  UniversalTracker,
  uploadFileHook,
  useAppDispatch,
  useAppStore,
  useRefreshAccount,
} from '@/core'
import type {ErrorRecord} from '@/core'
import {useOverlay} from '@/core/uploads'
import {clock} from '@/platform/clock'
import {partsOf, uploadCodes} from './localFiles'
import type {LocalFileUrls, Role} from './localFiles'

/** Lets the loading cover leave before a dialog comes. */
const DIALOG_DELAY = 150

/** Sends a role's files and learns what has become of them: the account's new status leads the screen on. */
export function useSendFiles() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const overlay = useOverlay()
  const refreshAccount = useRefreshAccount()
  const [, upload] = uploadFileHook()
  const isBusy = useRef(false)
  /** Since their answer got lost. */
  const mayHaveArrived = useRef(false)

  /** The app itself tells of a session that is over. */
  const noAnswer = (): ErrorRecord | undefined => (getIsAuthenticated(store.getState()) ? {} : undefined)

  const run = async (files: LocalFileUrls, role: Role): Promise<ErrorRecord | undefined> => {
    if (mayHaveArrived.current) {
      if (!(await refreshAccount())) return noAnswer()
      mayHaveArrived.current = false
      if (getUser(store.getState()).realNameVerifyStatus === IN_REVIEW) return undefined
    }
    const additionalParams = [{name: 'backgroundMediaType', data: uploadCodes[role]}]
    mayHaveArrived.current = true
    const {uploadFailed, uploadError} = await upload({
      mediaCategory: 'BGID',
      additionalParams,
      files: partsOf(files, role) ?? [],
    })
    if (uploadFailed) return {errorMessage: uploadError}
    UniversalTracker.mpEventTrack('Identification Uploaded', {upload_type: uploadCodes[role], business_model: 'Home'})
    mayHaveArrived.current = false
    await refreshAccount({realNameVerifyStatus: IN_REVIEW})
    return undefined
  }

  return async (files: LocalFileUrls, role: Role) => {
    if (isBusy.current) return
    isBusy.current = true
    overlay.show()
    const error = await run(files, role)
    overlay.hide()
    isBusy.current = false
    if (error) clock.after(DIALOG_DELAY, () => dispatch(triggerError(error)))
  }
}
