import {
  checkIsVakoUrl,
  isMakerPage,
  isWebAddress,
  makerPath,
  navigationService,
  openAddress,
  SupplierDeepLinkResolver,
  UniversalTracker,
  UniversialLinkResolver,
} from '@/core'
import type {DeepLinkTarget} from '@/core'
import type {NotificationItem} from './requests'

/** A screen of the app. Its `params` contain `goBack`, which returns to the notifications. */
export type NotificationLink = Pick<DeepLinkTarget, 'routeName' | 'params' | 'rootRouteName'>

const goBack = () => navigationService.navigate({routeName: 'NotificationList', rootRouteName: 'Notification'})

function screenOf({id, type, targetUrl, dealTransId}: NotificationItem): DeepLinkTarget | undefined {
  if (!targetUrl) {
    return type === 'DTS'
      ? {routeName: 'DealTransDetail', params: {id: dealTransId}}
      : {routeName: 'NotificationDetail', params: {notificationId: id}}
  }
  if (!isWebAddress(targetUrl)) return SupplierDeepLinkResolver(targetUrl)
  const screen = isMakerPage(targetUrl) ? UniversialLinkResolver(makerPath(targetUrl) ?? '') : undefined
  return screen ?? {routeName: 'WebView', params: {uri: targetUrl}}
}

/**
 * Where a notification leads: a screen, or true for an external page, which has already been opened outside the app.
 * Undefined if the link is unknown, or nothing on the phone can open it.
 */
export async function getNotificationLink(
  notification: NotificationItem,
): Promise<NotificationLink | true | undefined> {
  const {id, type, targetUrl} = notification
  if (!id || !type) return undefined
  if (targetUrl && isWebAddress(targetUrl) && !checkIsVakoUrl(targetUrl)) {
    return (await openAddress(targetUrl)) || undefined
  }
  const screen = screenOf(notification)
  if (!screen) return undefined
  const category = type === 'PROMOC' ? 'PROMOTION' : 'ANNOUNCEMENT'
  UniversalTracker.logEvent(category, 'APP-NOTIFICATION-CLICK', {action: type, label: id})
  const {routeName, params, rootRouteName} = screen
  return {routeName, params: {...params, goBack}, rootRouteName}
}
