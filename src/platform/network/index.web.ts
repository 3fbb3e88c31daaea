import type {Network} from './types'

export const network: Network = {
  isReachable: async () => navigator.onLine,
  onChange: listener => {
    const notify = () => listener(navigator.onLine)
    window.addEventListener('online', notify)
    window.addEventListener('offline', notify)
    return () => {
      window.removeEventListener('online', notify)
      window.removeEventListener('offline', notify)
    }
  },
}

export type * from './types'
