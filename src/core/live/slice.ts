import type {Action} from '../actions/requestTypes'
import {
  ADD_EVENT_LISTENER,
  CANCEL_EVENT_POLLING,
  INITIALIZE_EVENT_POLLING,
  REMOVE_EVENT_LISTENER,
} from '../actions/liveEvents'
import type {addInSiteEventListener, LiveEventListener, removeInSiteEventListener} from '../actions/liveEvents'

export interface InSiteEventState {
  pollingStarted: boolean
  /** Listeners by event name, then by the key with which they were added. */
  listenerMap: Record<string, Record<string, LiveEventListener>>
}

const initialState: InSiteEventState = {pollingStarted: false, listenerMap: {}}

export function inSiteEventReducer(state: InSiteEventState = initialState, action: Action): InSiteEventState {
  const {listenerMap} = state
  switch (action.type) {
    case INITIALIZE_EVENT_POLLING:
      return {...state, pollingStarted: true}
    case CANCEL_EVENT_POLLING:
      return {...state, pollingStarted: false}
    case ADD_EVENT_LISTENER: {
      const {eventName, key, callback} = (action as ReturnType<typeof addInSiteEventListener>).data
      if (!eventName) return state
      return {...state, listenerMap: {...listenerMap, [eventName]: {...listenerMap[eventName], [key]: callback}}}
    }
    case REMOVE_EVENT_LISTENER: {
      const {eventName, key} = (action as ReturnType<typeof removeInSiteEventListener>).data
      const {[key]: removed, ...others} = listenerMap[eventName] ?? {}
      return removed ? {...state, listenerMap: {...listenerMap, [eventName]: others}} : state
    }
    default:
      return state
  }
}

/** App events leave no state behind. */
const nothing = {}
export const appEventReducer = (state: object = nothing) => state
