import {QueryClientProvider} from '@tanstack/react-query'
import {useEffect, useSyncExternalStore} from 'react'
import {StyleSheet, View} from 'react-native'
import {Provider} from 'react-redux'
import {PaymentMonitor} from '@/checkout'
import {ConnectedSnackbar} from '@/core/overlays/ConnectedSnackbar'
import {ConnectedIntlProvider} from '@/intl'
import {splash} from '@/platform/splash'
import {AppWithNavigationState} from './navigation/AppWithNavigationState'
import {RootStackNavigator} from './navigation/RootStackNavigator'
import {ConnectedErrorModal} from '@/core/overlays/ConnectedErrorModal'
import {ConnectedLoadingScreen} from '@/core/overlays/ConnectedLoadingScreen'
import {ConnectedWarningAlert} from '@/core/overlays/ConnectedWarningAlert'
import {queryClient} from '@/core/requests/queryClient'
import {persistor, store} from './store'
import {MixpanelMonitor} from '@/core/tracking/MixpanelMonitor'
import {AppManager} from './AppManager'
import {AppMonitor} from './AppMonitor'
import {AppUpdateWarningDialog} from './AppUpdateWarningDialog'
import {launch} from './launch'
import {prepareProcess} from './prepare'

prepareProcess()

/** The whole app. It renders nothing until the session has been read from the device; the back end checks it later. */
export function AppContainer() {
  const isRestored = useSyncExternalStore(persistor.onRestored, persistor.isRestored, persistor.isRestored)
  useEffect(() => launch(store.dispatch), [])
  useEffect(() => {
    // The app's own first screen shows the same logo.
    if (isRestored) splash.hide()
  }, [isRestored])

  return (
    <Provider store={store}>
      {isRestored && (
        <AppWithNavigationState>
          <ConnectedIntlProvider>
            <QueryClientProvider client={queryClient}>
              <View style={styles.app}>
                <RootStackNavigator />
                <ConnectedErrorModal />
                <ConnectedLoadingScreen />
                <ConnectedWarningAlert />
                <ConnectedSnackbar />
                <MixpanelMonitor />
                <PaymentMonitor />
                <AppManager />
                <AppMonitor />
                <AppUpdateWarningDialog />
              </View>
            </QueryClientProvider>
          </ConnectedIntlProvider>
        </AppWithNavigationState>
      )}
    </Provider>
  )
}

const styles = StyleSheet.create({app: {flex: 1}})
