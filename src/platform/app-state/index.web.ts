import {phoneEvents} from '../browser/phone'
import {createEmitter} from '../emitter'
import type {AppState, AppStatus} from './types'

const changes = createEmitter<[AppStatus]>()
let status: AppStatus = document.visibilityState === 'hidden' ? 'background' : 'active'

const become = (next: AppStatus) => {
  if (next === status) return
  status = next
  changes.emit(next)
}

document.addEventListener('visibilitychange', () =>
  become(document.visibilityState === 'hidden' ? 'background' : 'active'),
)
phoneEvents.state.on(become)

export const appState: AppState = {current: () => status, onChange: changes.on}

export type * from './types'
