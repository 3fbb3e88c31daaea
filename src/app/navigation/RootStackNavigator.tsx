import {useEffect} from 'react'
import {colorsV1} from '@/Component/tokens'
import {EntryLoadingScreen} from '../EntryLoadingScreen'
import {authRoutes, headerRoutes, homeTabs, screenRoutes} from '../registry'
import {useAppStore} from '@/core/hooks'
import {BackButton} from '@/core/navigation/BackButton'
import {DismissableStackNavigator} from './DismissableStackNavigator'
import {defaultScreenOptions} from '@/core/navigation/options'
import {preloadScreen, setPreloadable} from '@/core/navigation/preload'
import {lazyScreen, slidesUp} from '@/core/navigation/routes'
import type {RouteRecord, ScreenNavigation, ScreenOptions} from '@/core/navigation/routes'
import {keepingScroll, returningRouter, screenOf, Stack} from '@/core/navigation/stack'

const HomeTabs = lazyScreen(() => import('./SupplierTabNavigator').then(m => m.SupplierTabNavigator))

/** The screens of the app's own shell. */
const shellRoutes: readonly RouteRecord[] = [
  {name: 'EntryLoading', component: EntryLoadingScreen},
  {
    name: 'SupplierFirstLaunch',
    component: lazyScreen(() => import('../SupplierFirstLaunchScreen').then(m => m.SupplierFirstLaunchScreen)),
  },
  {name: 'Supplier', component: HomeTabs},
  {
    name: 'WebView',
    component: lazyScreen(() => import('@/core/web-view/GenericWebView').then(m => m.GenericWebView)),
    record: ['uri'],
  },
  {
    name: 'LoginRoute',
    component: DismissableStackNavigator,
    options: slidesUp,
    initialParams: {screenConfigs: authRoutes},
  },
]

setPreloadable([...authRoutes, ...screenRoutes, ...headerRoutes])

const headerGroupOptions = ({navigation}: {navigation: ScreenNavigation}): ScreenOptions => ({
  ...defaultScreenOptions,
  headerShown: false,
  headerBackVisible: false,
  headerLeft: () => <BackButton color={colorsV1.greyBodyText} onPress={() => navigation.goBack()} />,
})

const transparentScreens = screenRoutes
  .filter(({options}) => typeof options === 'object' && options.presentation === 'transparentModal')
  .map(({name}) => name)
const rootOptions = keepingScroll({...defaultScreenOptions, headerShown: false}, transparentScreens)

export function RootStackNavigator() {
  const store = useAppStore()
  useEffect(() => {
    // Fetches the next screen's code while the start-up still waits for the back end.
    if (store.getState().auth.isAuthenticated) {
      HomeTabs.preload()
      homeTabs.Invitation.preload()
    } else {
      preloadScreen('LanguageSelect')
    }
  }, [store])

  return (
    <Stack.Navigator initialRouteName="EntryLoading" screenOptions={rootOptions} UNSTABLE_router={returningRouter}>
      {[...shellRoutes, ...screenRoutes].map(screenOf)}
      <Stack.Group screenOptions={headerGroupOptions}>{headerRoutes.map(screenOf)}</Stack.Group>
    </Stack.Navigator>
  )
}
