import {NavigationContainer} from '@react-navigation/native'
import type {ReactNode} from 'react'
import {crash} from '@/platform/crash'
import {UniversalTracker} from '@/core/tracking/UniversalTracker'
import {navigationRef} from '@/core/navigation/service'

function noteScreen() {
  const route = navigationRef.getCurrentRoute()
  if (route) UniversalTracker.logScreenView(route.name)
}

/** Links are led to their screens by our own table, so that no route or parameter shows in a browser's address. */
export function AppWithNavigationState({children}: {children: ReactNode}) {
  return (
    <NavigationContainer
      documentTitle={{enabled: false}}
      navigationInChildEnabled
      onReady={() => crash.followScreens(navigationRef)}
      onStateChange={noteScreen}
      ref={navigationRef}
    >
      {children}
    </NavigationContainer>
  )
}
