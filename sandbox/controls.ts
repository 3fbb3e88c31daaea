import type {Call, Routes} from './kit'
import {ok, rawJson, refuse, paramOf} from './kit'
import {mergePatch, samePath, worldNamed} from './worlds'
import type {Failure, ServedWorld} from './worlds'

const servedWorld = (call: Call): ServedWorld => worldNamed(call.world.name)

/** Controls for tests and manual use; each acts on the world named by `?world=`. */
export const controls: Routes = {
  'POST /sandbox/reset': call => {
    servedWorld(call).reset(Date.parse(paramOf(call, 'time')) || undefined)
    return ok()
  },

  'GET /sandbox/requests': call => {
    const path = paramOf(call, 'path')
    const method = paramOf(call, 'method').toUpperCase()
    return rawJson(
      servedWorld(call).requests.filter(
        request => (!path || samePath(request.path, path)) && (!method || request.method === method),
      ),
    )
  },

  'POST /sandbox/fail': call => {
    if (!paramOf(call, 'path')) return refuse('400', 'Name the path that should fail.')
    const failure = call.body as Partial<Failure> & {path: string}
    servedWorld(call).failures.push({...failure, times: failure.times ?? 1})
    return ok()
  },

  'POST /sandbox/event': call => {
    const type = paramOf(call, 'type')
    if (!type) return refuse('400', 'An event needs its type.')
    call.world.pushEvent({...call.body, type})
    return ok()
  },

  'GET /sandbox/state': call => rawJson(call.world.data),

  'PATCH /sandbox/state': call => {
    mergePatch(call.world.data, call.body)
    return rawJson(call.world.data)
  },
}
