import {
  checkIsVakoUrl,
  isMakerPage,
  isWebAddress,
  makerPath,
  SupplierDeepLinkResolver,
  UniversialLinkResolver,
} from '@/core'
import type {DeepLinkTarget} from '@/core'
import type {NotificationItem} from './requests'

/** A screen of the app, or an address that the phone opens outside of it. */
export type NotificationLink = DeepLinkTarget | {outside: string}

/** Where a notification leads; nowhere when it names a place that this app does not know. */
export function getNotificationLink(notification: NotificationItem): NotificationLink | undefined {
  const {id, type, targetUrl, dealTransId} = notification
  if (!id || !type) return undefined
  if (!targetUrl) {
    return type === 'DTS'
      ? {routeName: 'DealTransDetail', params: {id: dealTransId}}
      : {routeName: 'NotificationDetail', params: {notificationId: id}}
  }
  if (!isWebAddress(targetUrl)) return SupplierDeepLinkResolver(targetUrl)
  if (!checkIsVakoUrl(targetUrl)) return {outside: targetUrl}
  const screen = isMakerPage(targetUrl) ? UniversialLinkResolver(makerPath(targetUrl) ?? '') : undefined
  return screen ?? {routeName: 'WebView', params: {uri: targetUrl}}
}
