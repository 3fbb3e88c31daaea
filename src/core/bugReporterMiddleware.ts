import type {Middleware} from 'redux'
import type {Action} from './actions/requestTypes'
import {BugReporter} from './tracking/BugReporter'

/** Typed text and whole navigation states do not belong in a trail of breadcrumbs. */
const SKIPPED = ['REGISTER_FIELD', 'Navigation/RESET']

/** Some screens are opened with a password or a code. */
const withoutParams = (name: string, value: unknown) => (name === 'params' ? undefined : value)

/** Leaves the trail of actions that a crash report shows. */
export const bugReporterMiddleware: Middleware = () => next => action => {
  const {type, actions} = action as Action
  if (!SKIPPED.some(part => type.includes(part))) BugReporter.captureBreadcrumb(type)
  if (type.startsWith('Navigation/RESET') && actions) {
    BugReporter.captureBreadcrumb(`${type} : ${JSON.stringify(actions, withoutParams)}`)
  }
  return next(action)
}
