import NetInfo, {NetInfoStateType} from '@react-native-community/netinfo'
import {API_URL} from '@/buildSettings'
import {clock} from '../clock'
import {createEmitter} from '../emitter'
import {http} from '../http'
import type {Network} from './types'

// The phones' own checks ask addresses that are closed in mainland China, and Android's answer comes through whatever the
// kit is told. So the kit tells only of the network; whether it leads anywhere, any answer of the back end tells.
NetInfo.configure({reachabilityShouldRun: () => false})

const LOOK_AGAIN_MS = 60_000
const LOOK_FOR_LOST_LINE_MS = 5000

let isReachable: boolean | null = null
const changes = createEmitter<[boolean | null]>()
let networkType: string | undefined
/** From Wi-Fi to mobile data, say: what was open over the former one has to begin anew, though the phone was never offline. */
let isOtherNetwork = false
const learn = (answer: boolean) => {
  if (answer === isReachable && !isOtherNetwork) return
  isOtherNetwork = false
  changes.emit((isReachable = answer))
}

let stopLooking = () => {}
function look() {
  stopLooking()
  let cancelNext = () => {}
  let isOver = false
  stopLooking = () => {
    isOver = true
    cancelNext()
  }
  const take = (answer: boolean) => {
    if (isOver) return
    cancelNext = clock.after(answer ? LOOK_AGAIN_MS : LOOK_FOR_LOST_LINE_MS, look)
    learn(answer)
  }
  http.head(API_URL).then(
    () => take(true),
    () => take(false),
  )
}

NetInfo.addEventListener(({type}) => {
  // The kit also tells of less, such as another generation of mobile data.
  if (type !== networkType) isOtherNetwork = true
  networkType = type
  // Of a network that it does not know, as at each start, Android says that it is not connected.
  if (type !== NetInfoStateType.none) return look()
  stopLooking()
  learn(false)
})

export const network: Network = {
  isReachable: async () => {
    // An iPhone does not tell what changed while the app slept; what is new comes to the listeners.
    if (isReachable === false) void NetInfo.refresh()
    return isReachable
  },
  onChange: changes.on,
}

export type * from './types'
