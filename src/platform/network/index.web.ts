import type {Network} from './types'

export const network: Network = {
  isReachable: async () => navigator.onLine,
  onChange: listener => {
    const tell = () => listener(navigator.onLine)
    window.addEventListener('online', tell)
    window.addEventListener('offline', tell)
    return () => {
      window.removeEventListener('online', tell)
      window.removeEventListener('offline', tell)
    }
  },
}

export type * from './types'
