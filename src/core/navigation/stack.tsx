import {createNativeStackNavigator} from '@react-navigation/native-stack'
import type {NativeStackScreenProps} from '@react-navigation/native-stack'
import type {NavigationAction, ParamListBase, Router, StackNavigationState} from '@react-navigation/native'
import {useLayoutEffect, useState} from 'react'
import type {ComponentType, ReactElement} from 'react'
import type {ViewStyle} from 'react-native'
import {isInUse} from '@/Component/layers/ModalLayer'
import {device} from '@/platform/device'
import type {RouteRecord, ScreenOptions} from './routes'

export const Stack = createNativeStackNavigator<ParamListBase>()

type Params = Record<string, unknown> | undefined

/** Identifies the record that a route shows, by the values of its `record` parameters. */
const recordKey = (names: readonly string[], params: object | undefined) =>
  names.map(name => String((params as Params)?.[name])).join('/')

/** The `record` parameters of all routes with `keepWhileInUse`, by route name. */
const recordParams = new Map<string, readonly string[]>()

interface Opening {
  /** The state to start from, already without the screens that are to close. */
  from: StackNavigationState<ParamListBase>
  type?: 'PUSH'
}

/** How to open a record without closing or reusing a screen that is in use, for example with a half-written message. */
function planOpening(
  from: StackNavigationState<ParamListBase>,
  {name, params}: {name: string; params?: object},
): Opening {
  const {routes} = from
  const names = recordParams.get(name)
  if (!names) return {from}
  const sameScreens = routes.filter(route => route.name === name)
  const target = sameScreens.findLast(route => recordKey(names, route.params) === recordKey(names, params))
  // If the record is already open, going back to it closes the screens above. Otherwise the topmost screen is reused.
  const affected = sameScreens.slice(target ? sameScreens.indexOf(target) + 1 : -1)
  if (affected.some(({key}) => isInUse(key))) return {from, type: 'PUSH'}
  if (!affected.length || !target) return {from}
  // `navigate` would only go back to the topmost screen of this name.
  const index = routes.indexOf(target)
  return {from: {...from, index, routes: routes.slice(0, index + 1)}}
}

/**
 * Makes `navigate` go back to a route that is already open and close the screens above it. All stacks use this: screens
 * say where to go, not how far back that is.
 */
export function returningRouter<Action extends NavigationAction>(
  router: Router<StackNavigationState<ParamListBase>, Action>,
): Partial<Router<StackNavigationState<ParamListBase>, Action>> {
  return {
    getStateForAction: (state, action, options) => {
      if (action.type !== 'NAVIGATE') return router.getStateForAction(state, action, options)
      const payload = action.payload as {name: string; params?: object}
      const {from, ...changedType} = planOpening(state, payload)
      return router.getStateForAction(from, {...action, payload: {...payload, pop: true}, ...changedType}, options)
    },
  }
}

/**
 * In a browser the library would remove covered screens from the layout, and their lists would lose their scroll
 * position. With these options they are only hidden, and stay visible beneath `transparentScreens`.
 */
export const keepingScroll =
  (options: ScreenOptions, transparentScreens: readonly string[] = []) =>
  ({navigation, route}: NativeStackScreenProps<ParamListBase>): ScreenOptions => {
    if (!device.isBrowser) return options
    const {routes} = navigation.getState()
    const above = routes.slice(routes.findIndex(({key}) => key === route.key) + 1)
    const isCovered = above.some(({name}) => !transparentScreens.includes(name))
    return {...options, presentation: 'transparentModal', contentStyle: [options.contentStyle, isCovered && unseen]}
  }
const unseen = {visibility: 'hidden'} as ViewStyle

/**
 * Unmounts the screen of the previous record before mounting that of the next one, which must not find anything in the
 * store that the previous one clears as it unmounts.
 */
function PerRecord({record, children}: {record: string; children: ReactElement}) {
  const [mountedRecord, setMountedRecord] = useState<string>()
  // Runs before the next paint, but after the cleanup of the previous screen.
  useLayoutEffect(() => setMountedRecord(record), [record])
  return mountedRecord === record ? children : null
}

const screenPerRecord =
  (names: readonly string[]) =>
  ({route, children}: {route: {params?: object}; children: ReactElement}) => (
    <PerRecord record={recordKey(names, route.params)}>{children}</PerRecord>
  )

export function screenOf({name, component, options, initialParams, record, keepWhileInUse}: RouteRecord) {
  if (record && keepWhileInUse) recordParams.set(name, record)
  return (
    <Stack.Screen
      component={component as ComponentType<object>}
      initialParams={initialParams}
      key={name}
      layout={record && screenPerRecord(record)}
      name={name}
      options={options as ScreenOptions}
    />
  )
}
