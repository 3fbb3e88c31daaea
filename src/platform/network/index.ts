import NetInfo from '@react-native-community/netinfo'
import {API_URL} from '@/buildSettings'
import type {Network} from './types'

// The phones' own checks ask addresses that are closed in mainland China. Any answer of the back end will do.
NetInfo.configure({reachabilityUrl: API_URL, reachabilityTest: async () => true, useNativeReachability: false})

export const network: Network = {
  isReachable: async () => (await NetInfo.fetch()).isInternetReachable,
  onChange: listener => NetInfo.addEventListener(state => listener(state.isInternetReachable)),
}

export type * from './types'
