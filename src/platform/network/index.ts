import NetInfo from '@react-native-community/netinfo'
import {API_URL} from '@/buildSettings'
import type {Network} from './types'

// An iPhone finds out by a request. The kit's own address is closed in mainland China; any answer of the back end will do.
NetInfo.configure({reachabilityUrl: API_URL, reachabilityTest: async () => true})

export const network: Network = {
  isReachable: async () => (await NetInfo.fetch()).isInternetReachable,
  onChange: listener => NetInfo.addEventListener(state => listener(state.isInternetReachable)),
}

export type * from './types'
