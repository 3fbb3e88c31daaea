import type {RouteRecord} from './routes'

let routes: readonly RouteRecord[] = []

/** The root navigator tells which screens there are; features must not know one another's. */
export function setPreloadable(known: readonly RouteRecord[]) {
  routes = known
}

/** Fetches the code of a screen that will probably be opened next. On a phone it is there already. */
export const preloadScreen = (name: string) => routes.find(route => route.name === name)?.component.preload?.()
