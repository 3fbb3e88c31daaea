import type {Call, RawReply, Routes} from './kit'
import {ok, refuse, text} from './kit'
import {mergePatch, samePath, worldNamed} from './worlds'
import type {Failure, ServedWorld} from './worlds'

const json = (value: unknown): RawReply => ({
  status: 200,
  headers: {'content-type': 'application/json; charset=utf-8'},
  body: JSON.stringify(value),
})

const served = (call: Call): ServedWorld => worldNamed(call.world.name)

/** For tests and for people who try things; each works on the world named by `?world=`. */
export const controls: Routes = {
  'POST /sandbox/reset': call => {
    served(call).reset(Date.parse(text(call, 'time')) || undefined)
    return ok()
  },

  'GET /sandbox/requests': call => {
    const path = text(call, 'path')
    const method = text(call, 'method').toUpperCase()
    return json(
      served(call).requests.filter(
        request => (!path || samePath(request.path, path)) && (!method || request.method === method),
      ),
    )
  },

  'POST /sandbox/fail': call => {
    if (!text(call, 'path')) return refuse('400', 'Which path is to fail?')
    const failure = call.body as Partial<Failure> & {path: string}
    served(call).failures.push({...failure, times: failure.times ?? 1})
    return ok()
  },

  'POST /sandbox/event': call => {
    const type = text(call, 'type')
    if (!type) return refuse('400', 'An event needs its type.')
    call.world.pushEvent({...call.body, type})
    return ok()
  },

  'GET /sandbox/state': call => json(call.world.data),

  'PATCH /sandbox/state': call => {
    mergePatch(call.world.data, call.body)
    return json(call.world.data)
  },
}
