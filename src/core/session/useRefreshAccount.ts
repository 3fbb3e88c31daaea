import {useAppDispatch, useAppStore} from '../hooks'
import {revalidateToken} from './actions'

/** The account's `realNameVerifyStatus` while people look at the pro's papers. Nobody tells the app when they are done. */
export const IN_REVIEW = 'READY_REVIEW'

/** Fetches the account afresh; false when no answer came. */
export function useRefreshAccount() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  return () => new Promise<boolean>(resolve => {
    dispatch(revalidateToken())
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
