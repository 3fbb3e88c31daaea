import {useEffect, useEffectEvent} from 'react'
import {StyleSheet, View} from 'react-native'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {LogoScreen} from '@/Component/waiting/LogoScreen'
import {appColors, colorTokens, HEIGHT, WIDTH} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {statusBar} from '@/platform/status-bar'
import {storage} from '@/platform/storage'
import {useAppDispatch, useAppSelector, useAppStore} from '@/core/hooks'
import {navReset} from '@/core/navigation/service'
import {BugReporter} from '@/core/tracking/BugReporter'
import {initialSetup, resetEntryLoadingRouteStatus} from '@/core/shell/actions'
import {AppUpdater} from './AppUpdater'

const NEXT_SCREEN_DELAY_MS = 500

/** The first thing people see: the app's logo, until the start-up opens another screen. */
export function EntryLoadingScreen() {
  const dispatch = useAppDispatch()
  const isStarting = useAppSelector(state => state.app.firstLoad)
  const isUpdating = useAppSelector(state => state.app.startUpdateApp)
  const mustUpdate = useAppSelector(state => state.app.appNeedUpdate)
  useLeaveAfterRemount()
  useEffect(() => {
    if (!isStarting) return undefined
    statusBar.setBackground(appColors.main)
    return () => statusBar.setBackground(colorTokens.white)
  }, [isStarting])

  if (!isStarting) {
    return (
      <View style={styles.after}>
        <LoadingScreen />
      </View>
    )
  }
  return (
    <LogoScreen isStill={mustUpdate || isUpdating}>
      {isUpdating && (
        <AppUpdater
          barBackgroundOpacity
          onError={() => dispatch(initialSetup(undefined, true))}
          progressTextColor={colorTokens.white}
        />
      )}
    </LogoScreen>
  )
}

/** If the app is mounted again in a running process, opens the next screen without waiting for the start-up. */
function useLeaveAfterRemount() {
  const store = useAppStore()

  const goTo = (name: string) => navReset({index: 0, routes: [{name}]})
  const goHome = () => goTo(store.getState().auth.isAuthenticated ? 'Supplier' : 'SupplierFirstLaunch')

  const chooseByOccupation = async () => {
    const chosen = await storage.getMany(['userSelectOccuptions', 'userSelectSubverticals'])
    const {app, auth} = store.getState()
    if (!app.setupInitialized) return
    const isNew = !chosen.userSelectOccuptions || !chosen.userSelectSubverticals
    if (auth.isAuthenticated) goTo('Supplier')
    else if (isNew) goTo('SupplierFirstLaunch')
  }

  const leave = useEffectEvent(() => {
    const {app} = store.getState()
    if (app.firstLoad) return undefined
    if (app.skipEntryLoadingDefaultRoute) {
      store.dispatch(resetEntryLoadingRouteStatus())
      return clock.after(NEXT_SCREEN_DELAY_MS, goHome)
    }
    chooseByOccupation().catch(error => {
      BugReporter.logMessage(error)
      goTo('SupplierFirstLaunch')
    })
    return undefined
  })
  useEffect(() => leave(), [])
}

const styles = StyleSheet.create({
  after: {width: WIDTH, height: HEIGHT, backgroundColor: colorTokens.white},
})
