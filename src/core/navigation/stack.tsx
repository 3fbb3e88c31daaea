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

const recordIn = (names: readonly string[], params: object | undefined) =>
  names.map(name => String((params as Params)?.[name])).join('/')

/** Of the routes that stay while they are in use: the parameters that name the record. */
const recordsInUse = new Map<string, readonly string[]>()

interface Opening {
  /** What stays open. */
  from: StackNavigationState<ParamListBase>
  type?: 'PUSH'
}

/** How to open another record without closing or using a screen that may hold half a message or a price. */
function pastUses(from: StackNavigationState<ParamListBase>, {name, params}: {name: string; params?: object}): Opening {
  const {routes} = from
  const names = recordsInUse.get(name)
  const open = routes.filter(route => route.name === name)
  const wanted = names && open.findLast(route => recordIn(names, route.params) === recordIn(names, params))
  const above = open.slice(wanted ? open.indexOf(wanted) + 1 : -1)
  if (!names || !above.length) return {from}
  if (above.some(({key}) => isInUse(key))) return {from, type: 'PUSH'}
  if (!wanted) return {from}
  const index = routes.indexOf(wanted)
  return {from: {...from, index, routes: routes.slice(0, index + 1)}}
}

/**
 * Opening a route that is open already goes back to it and closes what lies above, everywhere in the app:
 * screens say where to go, not how far back that is.
 */
export function returningRouter<Action extends NavigationAction>(
  router: Router<StackNavigationState<ParamListBase>, Action>,
): Partial<Router<StackNavigationState<ParamListBase>, Action>> {
  return {
    getStateForAction: (state, action, options) => {
      if (action.type !== 'NAVIGATE') return router.getStateForAction(state, action, options)
      const payload = action.payload as {name: string; params?: object}
      const {from, ...way} = pastUses(state, payload)
      return router.getStateForAction(from, {...action, payload: {...payload, pop: true}, ...way}, options)
    },
  }
}

/**
 * A browser would take all room from a screen that another one covers, and with it the place where its lists stood. There
 * it only goes out of sight, but for what shines through the `seeThrough` screens.
 */
export const keepingPlaces =
  (options: ScreenOptions, seeThrough: readonly string[] = []) =>
  ({navigation, route}: NativeStackScreenProps<ParamListBase>): ScreenOptions => {
    if (!device.isBrowser) return options
    const {routes} = navigation.getState()
    const above = routes.slice(routes.findIndex(({key}) => key === route.key) + 1)
    const isCovered = above.some(({name}) => !seeThrough.includes(name))
    return {...options, presentation: 'transparentModal', contentStyle: [options.contentStyle, isCovered && unseen]}
  }
const unseen = {visibility: 'hidden'} as ViewStyle

/**
 * The former record's screen goes first, with all that it clears from the store: the next one must not find it there, be it
 * the same screen or one that opens as the former closes.
 */
function PerRecord({record, children}: {record: string; children: ReactElement}) {
  const [shown, setShown] = useState<string>()
  // Before anything is painted, but after what the former screen clears as it goes.
  useLayoutEffect(() => setShown(record), [record])
  return shown === record ? children : null
}

const screenPerRecord =
  (names: readonly string[]) =>
  ({route, children}: {route: {params?: object}; children: ReactElement}) => (
    <PerRecord record={recordIn(names, route.params)}>{children}</PerRecord>
  )

/** A route's own options may depend on the parameters that it is opened with. */
export function screenOf({name, component, options, initialParams, record, staysInUse}: RouteRecord) {
  if (record && staysInUse) recordsInUse.set(name, record)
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
