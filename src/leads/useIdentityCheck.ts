import {getIsAuthenticated, IN_REVIEW, useAppStore, useRefreshAccount} from '@/core'
import {useOverlay} from '@/core/uploads'
import {mayQuote} from './leadRules'
import {selectVerifyStatus} from './selectors'

/**
 * Returns a function that checks whether the pro may quote. It resolves with undefined if the session has ended, which
 * the global error dialog reports.
 */
export function useIdentityCheck() {
  const store = useAppStore()
  const refreshAccount = useRefreshAccount()
  const overlay = useOverlay()
  return async (): Promise<boolean | undefined> => {
    // The review may have ended since the account was fetched.
    if (selectVerifyStatus(store.getState()) === IN_REVIEW) {
      overlay.show()
      await refreshAccount()
      overlay.hide()
    }
    const state = store.getState()
    return getIsAuthenticated(state) ? mayQuote(selectVerifyStatus(state)) : undefined
  }
}
