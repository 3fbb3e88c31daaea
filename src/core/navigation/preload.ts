import type {RouteRecord} from './routes'

let preloadable: readonly RouteRecord[] = []

/** Called by the root navigator, since features must not import one another's screens. */
export function setPreloadable(routes: readonly RouteRecord[]) {
  preloadable = routes
}

/** Fetches the code of a screen that will probably be opened next. On a phone the code is already there. */
export const preloadScreen = (name: string) => preloadable.find(route => route.name === name)?.component.preload?.()
