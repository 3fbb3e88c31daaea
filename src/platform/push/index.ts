import {OneSignal, type NotificationClickEvent, type NotificationWillDisplayEvent} from 'react-native-onesignal'
import {createEmitter} from '../emitter'
import type {Push} from './types'

let isOn = false
const clicks = createEmitter<[string | undefined]>()
/** The click that started the app, kept until there is a listener. */
let launchClick: {target: string | undefined} | null = null
let hasListener = false

const targetOf = ({notification}: NotificationClickEvent): string | undefined => {
  const data = notification.additionalData as {targetUrl?: unknown} | undefined
  return typeof data?.targetUrl === 'string' ? data.targetUrl : undefined
}

export const push: Push = {
  canStartApp: true,
  start: appId => {
    if (!appId) return
    OneSignal.initialize(appId)
    isOn = true
    OneSignal.Notifications.addEventListener('click', (event: NotificationClickEvent) => {
      if (hasListener) clicks.emit(targetOf(event))
      else launchClick = {target: targetOf(event)}
    })
  },
  onClick: listener => {
    hasListener = true
    if (launchClick) listener(launchClick.target)
    launchClick = null
    return clicks.on(listener)
  },
  showInForeground: () => {
    if (!isOn) return
    OneSignal.Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) => {
      event.preventDefault()
      event.getNotification().display()
    })
  },
  logIn: externalId => void (isOn && OneSignal.login(externalId)),
  logOut: () => void (isOn && OneSignal.logout()),
  addTag: (key, value) => void (isOn && OneSignal.User.addTag(key, value)),
  removeTag: key => void (isOn && OneSignal.User.removeTag(key)),
  optIn: () => void (isOn && OneSignal.User.pushSubscription.optIn()),
}

export type * from './types'
