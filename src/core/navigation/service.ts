import {CommonActions, createNavigationContainerRef} from '@react-navigation/native'
import type {NavigationAction, NavigationState, PartialState} from '@react-navigation/native'

declare global {
  // The library reads the app's routes from this name; each screen types its own parameters.
  namespace ReactNavigation {
    interface RootParamList {
      [routeName: string]: object | undefined
    }
  }
}

/** The one reference to the navigation container. */
export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>()

export interface Destination {
  routeName?: string
  params?: object
  /** The route that holds `routeName` in a navigator of its own. */
  rootRouteName?: string
}

export interface ResetRoute {
  name: string
  params?: object
  state?: {index?: number; routes: ResetRoute[]}
}

interface ResetTo {
  /** Position that shows. */
  index?: number
  routes?: ResetRoute[]
  /** Keeps the first `index` routes that are open and puts `routes` on top of them. */
  withState?: boolean
}

const HOME_TABS = ['Invitation', 'Jobs', 'MessageCenter', 'Notification', 'SupplierSettings'] as const
export type HomeTab = (typeof HOME_TABS)[number]

export const isHomeTab = (name: string | undefined): name is HomeTab => HOME_TABS.some(tab => tab === name)

/** How far a person has come into the app. */
export type Place = 'logo' | 'language' | 'introduction' | 'signIn' | 'work'

const ENTRANCE: Partial<Record<string, Place>> = {
  EntryLoading: 'logo',
  LanguageSelect: 'language',
  SupplierFirstLaunch: 'introduction',
}

export function placeOfPerson(): Place {
  const routes = navigationRef.isReady() ? (navigationRef.getRootState()?.routes ?? []) : []
  if (routes.some(({name}) => name === 'LoginRoute')) return 'signIn'
  const [first] = routes
  return first ? (ENTRANCE[first.name] ?? 'work') : 'logo'
}

/** Ready once the first screens are drawn; what is asked of the service before that is lost. */
export async function untilNavigationReady() {
  if (navigationRef.isReady()) return
  await new Promise<void>(resolve => {
    const release = navigationRef.addListener('ready', () => {
      release()
      resolve()
    })
  })
}

/** For news that can wait: whoever has opened something above the first screen may be writing there. */
export async function untilNothingIsOpen() {
  const isOpen = () => navigationRef.isReady() && (navigationRef.getRootState()?.routes.length ?? 0) > 1
  if (!isOpen()) return
  await new Promise<void>(resolve => {
    const release = navigationRef.addListener('state', () => {
      if (isOpen()) return
      release()
      resolve()
    })
  })
}

function navigate({routeName, params, rootRouteName}: Destination) {
  if (!navigationRef.isReady() || !routeName) return
  if (!rootRouteName) {
    navigationRef.dispatch(CommonActions.navigate(routeName, params))
    return
  }
  // A tab that was never opened gets its list beneath the screen, so that "back" has somewhere to go.
  const nested = isHomeTab(rootRouteName) ? {screen: routeName, params, initial: false} : {screen: routeName, params}
  const areTabsShown = navigationRef.getRootState()?.routes.at(-1)?.name === 'Supplier'
  navigationRef.dispatch(
    isHomeTab(rootRouteName) && !areTabsShown
      ? // By way of the root stack: it lets a screen above the tabs hold on to what is written there, and knows the tabs also
        // while none are open, as before the first profile.
        CommonActions.navigate('Supplier', {screen: rootRouteName, params: nested})
      : CommonActions.navigate(rootRouteName, nested),
  )
}

/** Opens a screen from which the way back leads here, also when it was open below already; `closing` names what is done with. */
function openAbove({routeName, params}: Destination, closing: readonly string[] = []) {
  if (!navigationRef.isReady() || !routeName) return
  navigationRef.dispatch(({routes, ...state}) => {
    const others = routes.filter(({name}) => name !== routeName && !closing.includes(name))
    return others.length === routes.length
      ? CommonActions.navigate(routeName, params)
      : CommonActions.reset({...state, index: others.length, routes: [...others, {name: routeName, params}]})
  })
}

function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack()
}

/** A late answer acts on the screen that asked, never on what a notification has opened above it meanwhile. */
function isShown(routeName: string) {
  const shown = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined
  return !shown || shown.name === routeName
}

/** Closes the named screen if it is the one that shows. */
function leave(routeName: string) {
  if (isShown(routeName)) navigationService.goBack()
}

/** The phone's back button: always counts as handled, so that it never closes the app. */
function androidGoBack() {
  goBack()
  return true
}

/** Replaces what is open; for screens that nobody should be able to go back from. */
export function navReset({index = 0, routes, withState = false}: ResetTo) {
  if (!navigationRef.isReady() || !routes) return
  const kept = withState ? (navigationRef.getRootState()?.routes ?? []).slice(0, index) : []
  // The container fills in the keys that a route of ours does not have yet.
  navigationRef.resetRoot({index, routes: [...kept, ...routes]} as PartialState<NavigationState>)
}

/** Navigation from outside a screen: workers, start-up, links. Before the container is ready it does nothing. */
export const navigationService = {
  navigate,
  openAbove,
  goBack,
  isShown,
  leave,
  androidGoBack,
  navReset,
  dispatch(action: NavigationAction) {
    if (navigationRef.isReady()) navigationRef.dispatch(action)
  },
  /** Merged into the parameters of the route that shows. */
  setParams(params: object) {
    if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.setParams(params))
  },
  getRootState: () => navigationRef.getRootState(),
}
