import type {Dispatch} from 'redux'
import {ONE_SIGNAL_APP_ID} from '@/buildSettings'
import {checkNotificationPermission} from '@/Component/device/devicePermissions'
import {appState} from '@/platform/app-state'
import {back} from '@/platform/back'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {keyboard} from '@/platform/keyboard'
import {links} from '@/platform/links'
import {push} from '@/platform/push'
import {cancelEventPolling, initializeEventPolling} from '@/core/actions/liveEvents'
import type {Action} from '@/core/actions/requestTypes'
import {navigationService} from '@/core/navigation/service'
import {BugReporter} from '@/core/tracking/BugReporter'
import {DeviceInfoResolver} from '@/core/tracking/DeviceInfoResolver'
import {UniversalTracker} from '@/core/tracking/UniversalTracker'
import {appRefreshWithLink, initialSetup} from '@/core/shell/actions'

/** Gives a notification that started the app time to deliver its link. */
const START_DELAY_MS = 350

/**
 * Starts the app and listens to the phone: links, notifications, the back button, changes between fore- and background.
 * `initialSetup` runs the saga in `startup.ts`: it first fetches what every start needs (`setUp`), then checks the
 * stored session and opens the right screen (`nextStepAfter`): with a confirmed session the link's screen, the home
 * tabs or what the account still lacks (`handleAuthSuccess`), otherwise the choice of a language, which leads to the
 * sign-in.
 */
export function launch(dispatch: Dispatch<Action>): () => void {
  let status = appState.current()
  let hasStarted = false
  const releases: Array<() => void> = []

  function start(link?: string) {
    hasStarted = true
    dispatch(initialSetup(link))
  }

  function openLink(link: string) {
    dispatch(appRefreshWithLink(link, status === 'active'))
  }

  function openNotification(target: string | undefined) {
    BugReporter.captureBreadcrumb(target ? 'notification with link' : 'notification withoutlink')
    if (!target) return
    if (hasStarted) openLink(target)
    else start(target)
  }

  function handleStatusChange(next: typeof status) {
    BugReporter.captureBreadcrumb(`app state from ${status} to ${next}`)
    if (status !== 'active' && next === 'active') {
      dispatch(initializeEventPolling())
    } else if (status === 'active' && next !== 'active') {
      // The next visit counts as direct, unless a link with a campaign opens it.
      UniversalTracker.mpDeeplinkSourceRegister({})
      keyboard.dismiss()
      dispatch(cancelEventPolling())
    }
    status = next
  }

  async function startFromLink() {
    // Needed first, because every request sends the device's details.
    await DeviceInfoResolver.setDeviceInfo()
    const link = await links.getInitial().catch(() => null)
    releases.push(
      clock.after(push.canStartApp ? START_DELAY_MS : 0, () => {
        if (!hasStarted) start(link ?? undefined)
      }),
    )
  }

  push.start(ONE_SIGNAL_APP_ID)
  releases.push(push.onClick(openNotification))
  push.showInForeground()
  push.addTag('appVersion', device.version)
  checkNotificationPermission().catch(BugReporter.logError)

  releases.push(
    appState.onChange(handleStatusChange),
    links.onLink(openLink),
    links.onScreen((routeName, params) => navigationService.navigate({routeName, params})),
    back.onPress(navigationService.androidGoBack),
  )
  void startFromLink()

  return () => releases.forEach(release => release())
}
