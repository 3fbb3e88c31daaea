import NetInfo from '@react-native-community/netinfo'
import type {Network} from './types'

export const network: Network = {
  isReachable: async () => (await NetInfo.fetch()).isInternetReachable,
  onChange: listener => NetInfo.addEventListener(state => listener(state.isInternetReachable)),
}

export type * from './types'
