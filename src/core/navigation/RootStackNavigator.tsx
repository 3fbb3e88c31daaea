import {useEffect} from 'react'
import {useStore} from 'react-redux'
import {colorsV1} from '@/Component/tokens'
import {EntryLoadingScreen} from '../app/EntryLoadingScreen'
import {authRoutes, headerRoutes, homeTabs, screenRoutes} from '../registry'
import type {RootState} from '../registry'
import {BackButton} from './BackButton'
import {DismissableStackNavigator} from './DismissableStackNavigator'
import {defaultScreenOptions} from './options'
import {preloadScreen, setPreloadable} from './preload'
import {lazyScreen, slidesUp} from './routes'
import type {RouteRecord, ScreenNavigation, ScreenOptions} from './routes'
import {returningRouter, screenOf, Stack} from './stack'

const HomeTabs = lazyScreen(() => import('./SupplierTabNavigator').then(m => m.SupplierTabNavigator))

/** The screens of the app's own shell. */
const shellRoutes: readonly RouteRecord[] = [
  {name: 'EntryLoading', component: EntryLoadingScreen},
  {
    name: 'SupplierFirstLaunch',
    component: lazyScreen(() => import('../app/SupplierFirstLaunchScreen').then(m => m.SupplierFirstLaunchScreen)),
  },
  {name: 'Supplier', component: HomeTabs},
  {name: 'WebView', component: lazyScreen(() => import('../web-view/GenericWebView').then(m => m.GenericWebView))},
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

export function RootStackNavigator() {
  const store = useStore<RootState>()
  useEffect(() => {
    // Their code comes while the start-up still waits for the back end.
    if (store.getState().auth.isAuthenticated) {
      HomeTabs.preload()
      homeTabs.Invitation.preload()
    } else {
      preloadScreen('LanguageSelect')
    }
  }, [store])

  return (
    <Stack.Navigator
      initialRouteName="EntryLoading"
      screenOptions={{...defaultScreenOptions, headerShown: false}}
      UNSTABLE_router={returningRouter}
    >
      {[...shellRoutes, ...screenRoutes].map(screenOf)}
      <Stack.Group screenOptions={headerGroupOptions}>{headerRoutes.map(screenOf)}</Stack.Group>
    </Stack.Navigator>
  )
}
