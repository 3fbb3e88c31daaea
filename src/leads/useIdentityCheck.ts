import {IN_REVIEW, useAppStore, useRefreshAccount} from '@/core'
import {useOverlay} from '@/core/uploads'
import {mayQuote} from './leadRules'
import {selectIsSignedIn, selectVerifyStatus} from './selectors'

/** Checks whether the pro may quote. Undefined if the session has ended: the global error dialog reports that. */
export function useIdentityCheck() {
  const store = useAppStore()
  const refreshAccount = useRefreshAccount()
  const overlay = useOverlay()
  return async (): Promise<boolean | undefined> => {
    if (selectVerifyStatus(store.getState()) === IN_REVIEW) {
      overlay.show()
      await refreshAccount()
      overlay.hide()
    }
    const state = store.getState()
    return selectIsSignedIn(state) ? mayQuote(selectVerifyStatus(state)) : undefined
  }
}
