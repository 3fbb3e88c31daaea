import NetInfo, {NetInfoStateType} from '@react-native-community/netinfo'
import {API_URL} from '@/buildSettings'
import {clock} from '../clock'
import {createEmitter} from '../emitter'
import {http} from '../http'
import type {Network} from './types'

// The phones' own checks use servers that are blocked in mainland China, and Android reports their result even if
// NetInfo does not run any. So NetInfo only reports the kind of network; the app is online if the back end answers.
NetInfo.configure({reachabilityShouldRun: () => false})

const RECHECK_ONLINE_MS = 60_000
const RECHECK_OFFLINE_MS = 5000

let isReachable: boolean | null = null
const changes = createEmitter<[boolean | null]>()
let networkType: string | undefined
/**
 * Whether the network has changed, as from Wi-Fi to mobile data. The next check then notifies the listeners even if
 * the phone was never offline, because their connections are lost.
 */
let hasNetworkChanged = false
const update = (answer: boolean) => {
  if (answer === isReachable && !hasNetworkChanged) return
  hasNetworkChanged = false
  changes.emit((isReachable = answer))
}

let cancelCheck = () => {}
function checkBackEnd() {
  cancelCheck()
  let cancelNext = () => {}
  let isOver = false
  cancelCheck = () => {
    isOver = true
    cancelNext()
  }
  const finish = (answer: boolean) => {
    if (isOver) return
    cancelNext = clock.after(answer ? RECHECK_ONLINE_MS : RECHECK_OFFLINE_MS, checkBackEnd)
    update(answer)
  }
  http.head(API_URL).then(
    () => finish(true),
    () => finish(false),
  )
}

NetInfo.addEventListener(({type}) => {
  // NetInfo also reports smaller changes, as from 4G to 5G.
  if (type !== networkType) hasNetworkChanged = true
  networkType = type
  // Only "none" means offline: at each start Android reports a network of unknown type that is "not connected".
  if (type !== NetInfoStateType.none) return checkBackEnd()
  cancelCheck()
  update(false)
})

export const network: Network = {
  isReachable: async () => {
    // An iPhone does not report what changed while the app was suspended. Listeners get the result of this refresh.
    if (isReachable === false) void NetInfo.refresh()
    return isReachable
  },
  onChange: changes.on,
}

export type * from './types'
