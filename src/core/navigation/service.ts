import {CommonActions, createNavigationContainerRef} from '@react-navigation/native'
import type {NavigationAction, NavigationState, PartialState} from '@react-navigation/native'

declare global {
  // The library takes the types of all routes from this interface. Here each screen types its own parameters instead.
  namespace ReactNavigation {
    interface RootParamList {
      [routeName: string]: object | undefined
    }
  }
}

export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>()

export interface Destination {
  routeName?: string
  params?: object
  /** The parent route, whose nested navigator contains `routeName`. */
  rootRouteName?: string
}

export interface ResetRoute {
  name: string
  params?: object
  state?: {index?: number; routes: ResetRoute[]}
}

interface ResetTo {
  /** Index of the visible route. */
  index?: number
  routes?: ResetRoute[]
  /** Keeps the first `index` routes that are open and puts `routes` on top of them. */
  withState?: boolean
}

const HOME_TABS = ['Invitation', 'Jobs', 'MessageCenter', 'Notification', 'SupplierSettings'] as const
export type HomeTab = (typeof HOME_TABS)[number]

export const isHomeTab = (name: string | undefined): name is HomeTab => HOME_TABS.some(tab => tab === name)

/** Where the user is: on one of the start screens, signing in, or beyond ("work"). */
export type Stage = 'logo' | 'language' | 'introduction' | 'signIn' | 'work'

const START_SCREENS: Partial<Record<string, Stage>> = {
  EntryLoading: 'logo',
  LanguageSelect: 'language',
  SupplierFirstLaunch: 'introduction',
}

export function currentStage(): Stage {
  const routes = navigationRef.isReady() ? (navigationRef.getRootState()?.routes ?? []) : []
  if (routes.some(({name}) => name === 'LoginRoute')) return 'signIn'
  const [first] = routes
  return first ? (START_SCREENS[first.name] ?? 'work') : 'logo'
}

/** Resolves once the first screens are mounted. Calls to `navigationService` before that have no effect. */
export async function untilNavigationReady() {
  if (navigationRef.isReady()) return
  await new Promise<void>(resolve => {
    const release = navigationRef.addListener('ready', () => {
      release()
      resolve()
    })
  })
}

/** Resolves once no screen is open above the first one. For messages that must not interrupt the pro's typing. */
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
  // With `initial` false, a tab that was never opened gets its first screen beneath this one, so that "back" works.
  const nested = isHomeTab(rootRouteName) ? {screen: routeName, params, initial: false} : {screen: routeName, params}
  const topRoute = navigationRef.getRootState()?.routes.at(-1)
  // Right after the start the tabs are not mounted yet, and cannot be navigated to by name.
  const areTabsShown = topRoute?.name === 'Supplier' && topRoute.state !== undefined
  if (isHomeTab(rootRouteName) && !areTabsShown) {
    // The root stack lets a screen above the tabs ask about unsaved text first. It can also open the tabs if they are
    // not open yet, as before the first profile.
    navigationRef.dispatch(CommonActions.navigate('Supplier', {screen: rootRouteName, params: nested}))
  } else {
    navigationRef.dispatch(CommonActions.navigate(rootRouteName, nested))
  }
}

/** Opens a screen on top, even if it was already open below, so that "back" returns here. Closes those in `closing`. */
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

/** Whether the screen is in front. By the time of a late reply, a notification may have opened another one above it. */
function isShown(routeName: string) {
  const currentRoute = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined
  return !currentRoute || currentRoute.name === routeName
}

/** Closes the named screen if it is in front. */
function closeIfShown(routeName: string) {
  if (isShown(routeName)) navigationService.goBack()
}

/** The phone's back button: always counts as handled, so that it never closes the app. */
function androidGoBack() {
  goBack()
  return true
}

/** Replaces the open screens, so that "back" can't lead to them. */
export function navReset({index = 0, routes, withState = false}: ResetTo) {
  if (!navigationRef.isReady() || !routes) return
  const routesBelow = withState ? (navigationRef.getRootState()?.routes ?? []).slice(0, index) : []
  // The container adds the missing keys of new routes.
  navigationRef.resetRoot({index, routes: [...routesBelow, ...routes]} as PartialState<NavigationState>)
}

/** Navigation from outside the screens, such as sagas and links. Does nothing before the container is ready. */
export const navigationService = {
  navigate,
  openAbove,
  goBack,
  isShown,
  closeIfShown,
  androidGoBack,
  navReset,
  dispatch(action: NavigationAction) {
    if (navigationRef.isReady()) navigationRef.dispatch(action)
  },
  /** Merges into the parameters of the visible route. */
  setParams(params: object) {
    if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.setParams(params))
  },
  getRootState: () => navigationRef.getRootState(),
}
