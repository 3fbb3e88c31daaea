import {createNativeStackNavigator} from '@react-navigation/native-stack'
import type {NavigationAction, ParamListBase, Router, StackNavigationState} from '@react-navigation/native'
import type {ComponentType} from 'react'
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

/** A route's own options may depend on the parameters that it is opened with. */
export const screenOf = ({name, component, options, initialParams}: RouteRecord) => (
  <Stack.Screen
    component={component as ComponentType<object>}
    initialParams={initialParams}
    key={name}
    name={name}
    options={options as ScreenOptions}
  />
)
