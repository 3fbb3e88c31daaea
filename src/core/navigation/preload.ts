import type {RouteRecord} from './routes'

let routes: readonly RouteRecord[] = []

/** Called by the root navigator, since features must not import one another's screens. */
export function setPreloadable(known: readonly RouteRecord[]) {
  routes = known
}

/** Fetches the code of a screen that will probably be opened next. On a phone the code is already there. */
export const preloadScreen = (name: string) => routes.find(route => route.name === name)?.component.preload?.()
