import {useAppDispatch, useAppStore} from '../hooks'
import {revalidateToken} from './actions'
import type {SignedInUser} from './actions'

/** The account's `realNameVerifyStatus` while people look at the pro's papers. Nobody tells the app when they are done. */
export const IN_REVIEW = 'READY_REVIEW'

/** Fetches the account afresh, after a change with what was `saved`; false when no answer came. */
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
