import {createEmitter} from '../emitter'
import type {Network} from './types'

const changes = createEmitter<[boolean | null]>()
let reachable: boolean | null = true

export const fakeNetwork = {
  become(next: boolean | null) {
    reachable = next
    changes.emit(next)
  },
}

export const network: Network = {isReachable: async () => reachable, onChange: changes.on}

export type * from './types'
