import {useAppDispatch, useAppStore} from '../hooks'
import {revalidateToken} from './actions'
import type {SignedInUser} from './actions'

/** `realNameVerifyStatus` while the pro's identity documents are under review. No event reports the end of a review. */
export const IN_REVIEW = 'READY_REVIEW'

/** Re-fetches the account. After a change, pass the `saved` fields. Resolves with false if the request fails. */
export function useRefreshAccount() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  return (saved?: Partial<SignedInUser>) =>
    new Promise<boolean>(resolve => {
      dispatch(revalidateToken(saved))
      const settle = () => {
        const {logging, loaded} = store.getState().auth
        if (logging) return
        stop()
        resolve(loaded)
      }
      const stop = store.subscribe(settle)
      settle()
    })
}
