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

/** Lets the loading overlay close before a dialog opens. */
const DIALOG_DELAY = 150

/** Uploads a role's files and refreshes the account, whose new status changes the page. */
export function useSendFiles() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const overlay = useOverlay()
  const refreshAccount = useRefreshAccount()
  const [, upload] = uploadFileHook()
  const isBusy = useRef(false)
  /** True after an upload that was not confirmed: the files may have been stored anyway. */
  const mayHaveArrived = useRef(false)

  /** The error to show after a failed refresh: none if the session has ended, since the app itself reports that. */
  const refreshError = (): ErrorRecord | undefined => (getIsAuthenticated(store.getState()) ? {} : undefined)

  const sendFiles = async (files: LocalFileUrls, role: Role): Promise<ErrorRecord | undefined> => {
    if (mayHaveArrived.current) {
      if (!(await refreshAccount())) return refreshError()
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
    const error = await sendFiles(files, role)
    overlay.hide()
    isBusy.current = false
    if (error) clock.after(DIALOG_DELAY, () => dispatch(triggerError(error)))
  }
}
