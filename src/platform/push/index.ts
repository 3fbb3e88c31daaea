import {OneSignal, type NotificationClickEvent, type NotificationWillDisplayEvent} from 'react-native-onesignal'
import type {Push} from './types'

let isOn = false

const targetOf = ({notification}: NotificationClickEvent): string | undefined => {
  const data = notification.additionalData as {targetUrl?: unknown} | undefined
  return typeof data?.targetUrl === 'string' ? data.targetUrl : undefined
}

export const push: Push = {
  start: appId => {
    if (!appId) return
    OneSignal.initialize(appId)
    isOn = true
  },
  onClick: listener => {
    const onClick = (event: NotificationClickEvent) => listener(targetOf(event))
    OneSignal.Notifications.addEventListener('click', onClick)
    return () => OneSignal.Notifications.removeEventListener('click', onClick)
  },
  showInForeground: () => {
    if (!isOn) return
    OneSignal.Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) => {
      event.preventDefault()
      event.getNotification().display()
    })
  },
  logIn: externalId => isOn && OneSignal.login(externalId),
  logOut: () => isOn && OneSignal.logout(),
  addTag: (key, value) => isOn && OneSignal.User.addTag(key, value),
  removeTag: key => isOn && OneSignal.User.removeTag(key),
  optIn: () => isOn && OneSignal.User.pushSubscription.optIn(),
}

export type * from './types'
