import type {NativeStackNavigationOptions} from '@react-navigation/native-stack'
import type {ReactNode} from 'react'

export {lazyScreen} from './lazyScreen'

export type ScreenOptions = NativeStackNavigationOptions

/** The part of the navigator that screens use. Route names and parameters are those of the route tables. */
export interface ScreenNavigation {
  /** Opens the route, or goes back to it if it is already open. */
  navigate(name: string, params?: object): void
  push(name: string, params?: object): void
  replace(name: string, params?: object): void
  goBack(): void
  canGoBack(): boolean
  pop(count?: number): void
  popToTop(): void
  /** Goes back to the route. If it is not open, it replaces this screen. */
  popTo(name: string, params?: object): void
  setParams(params: object): void
  setOptions(options: ScreenOptions): void
  isFocused(): boolean
  addListener(event: 'focus' | 'blur' | 'beforeRemove' | 'transitionEnd', listener: () => void): () => void
  /** Only on the sign-in screens: closes their whole group. */
  dismiss?(): void
}

/** `type LeadScreenProps = ScreenProps<{reqId: string}>` */
export interface ScreenProps<Params extends object = object> {
  navigation: ScreenNavigation
  route: {key: string; name: string; params: Params}
}

/** One screen that a feature registers. */
export interface RouteRecord {
  name: string
  /** Usually made by `lazyScreen`, so that its code is fetched when the screen is first opened. */
  component: ((props: never) => ReactNode) & {preload?: () => void}
  options?: ScreenOptions | ((context: {route: {name: string; params?: object}}) => ScreenOptions)
  /** Overridden by the parameters with which the route is opened. */
  initialParams?: object
  /**
   * The parameters that identify the screen's record. If a link opens another record while the screen is open, the
   * screen remounts, so that nothing of the previous record remains.
   */
  record?: readonly string[]
  /** A screen with an open sheet or unsaved changes stays open, and another record opens above it. */
  keepWhileInUse?: boolean
}

/** The screen slides in from the right; a swipe from the left edge goes back. */
export const slidesIn: ScreenOptions = {animation: 'ios_from_right'}

/** The screen slides up from the bottom and is swiped down to close. */
export const slidesUp: ScreenOptions = {animation: 'slide_from_bottom', gestureDirection: 'vertical'}

export const noSwipeBack: ScreenOptions = {gestureEnabled: false}
