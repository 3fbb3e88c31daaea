import {NavigationContainer} from '@react-navigation/native'
import type {ReactNode} from 'react'
import {crash} from '@/platform/crash'
import {UniversalTracker} from '@/core/tracking/UniversalTracker'
import {navigationRef} from '@/core/navigation/service'

function trackScreen() {
  const route = navigationRef.getCurrentRoute()
  if (route) UniversalTracker.logScreenView(route.name)
}

/** Links are resolved by the app, not by the library, so that a browser's address bar shows no routes or parameters. */
export function AppWithNavigationState({children}: {children: ReactNode}) {
  return (
    <NavigationContainer
      documentTitle={{enabled: false}}
      navigationInChildEnabled
      onReady={() => crash.followScreens(navigationRef)}
      onStateChange={trackScreen}
      ref={navigationRef}
    >
      {children}
    </NavigationContainer>
  )
}
