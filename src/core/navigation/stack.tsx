import {createNativeStackNavigator} from '@react-navigation/native-stack'
import type {NativeStackScreenProps} from '@react-navigation/native-stack'
import type {NavigationAction, ParamListBase, Router, StackNavigationState} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import type {ComponentType, ReactElement} from 'react'
import type {ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import type {RouteRecord, ScreenOptions} from './routes'

export const Stack = createNativeStackNavigator<ParamListBase>()

/**
 * Opening a route that is open already goes back to it and closes what lies above, everywhere in the app:
 * screens say where to go, not how far back that is.
 */
export function returningRouter<Action extends NavigationAction>(
  router: Router<StackNavigationState<ParamListBase>, Action>,
): Partial<Router<StackNavigationState<ParamListBase>, Action>> {
  return {
    getStateForAction: (state, action, options) => router.getStateForAction(
      state,
      action.type === 'NAVIGATE' ? {...action, payload: {...action.payload, pop: true}} : action,
      options,
    ),
  }
}

/**
 * A browser would take all room from a screen that another one covers, and with it the place where its lists stood. There
 * it only goes out of sight, but for what shines through the `seeThrough` screens.
 */
export const keepingPlaces = (options: ScreenOptions, seeThrough: readonly string[] = []) =>
  ({navigation, route}: NativeStackScreenProps<ParamListBase>): ScreenOptions => {
    if (!device.isBrowser) return options
    const {routes} = navigation.getState()
    const above = routes.slice(routes.findIndex(({key}) => key === route.key) + 1)
    const isCovered = above.some(({name}) => !seeThrough.includes(name))
    return {...options, presentation: 'transparentModal', contentStyle: [options.contentStyle, isCovered && unseen]}
  }
const unseen = {visibility: 'hidden'} as ViewStyle

/** The former record's screen goes first, with all that it clears from the store: the next one must not find it there. */
function PerRecord({record, children}: {record: string; children: ReactElement}) {
  const [shown, setShown] = useState(record)
  useEffect(() => setShown(record), [record])
  return shown === record ? children : null
}

const screenPerRecord = (names: readonly string[]) =>
  ({route, children}: {route: {params?: object}; children: ReactElement}) => {
    const params = route.params as Record<string, unknown> | undefined
    return <PerRecord record={names.map(name => String(params?.[name])).join('/')}>{children}</PerRecord>
  }

/** A route's own options may depend on the parameters that it is opened with. */
export const screenOf = ({name, component, options, initialParams, record}: RouteRecord) => (
  <Stack.Screen
    component={component as ComponentType<object>}
    initialParams={initialParams}
    key={name}
    layout={record && screenPerRecord(record)}
    name={name}
    options={options as ScreenOptions}
  />
)
