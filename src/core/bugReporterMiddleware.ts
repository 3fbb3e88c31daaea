import type {Middleware} from 'redux'
import type {Action} from './actions/requestTypes'
import {BugReporter} from './tracking/BugReporter'

/** Actions whose type contains one of these get no breadcrumb, except as below. At present nothing dispatches any. */
const SKIPPED = ['REGISTER_FIELD', 'Navigation/RESET']

/** Leaves out the screens' parameters, which may contain a password or a code. */
const withoutParams = (name: string, value: unknown) => (name === 'params' ? undefined : value)

/** Records the dispatched actions as breadcrumbs for crash reports. */
export const bugReporterMiddleware: Middleware = () => next => action => {
  const {type, actions} = action as Action
  if (!SKIPPED.some(part => type.includes(part))) BugReporter.captureBreadcrumb(type)
  if (type.startsWith('Navigation/RESET') && actions) {
    BugReporter.captureBreadcrumb(`${type} : ${JSON.stringify(actions, withoutParams)}`)
  }
  return next(action)
}
