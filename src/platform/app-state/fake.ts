import {createEmitter} from '../emitter'
import type {AppState, AppStatus} from './types'

const changes = createEmitter<[AppStatus]>()
let status: AppStatus = 'active'

export const fakeAppState = {
  become(next: AppStatus) {
    status = next
    changes.emit(next)
  },
}

export const appState: AppState = {current: () => status, onChange: changes.on}

export type * from './types'
