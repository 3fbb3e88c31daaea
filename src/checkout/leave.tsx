import {navigationRef, navigationService, navReset, triggerSnackbar} from '@/core'
import {isOnlyAgreed} from './bill/billRules'
import {OwnText} from './ownTexts'
import type {PaymentResult} from './requests'

const HOME = {index: 0, routes: [{name: 'Supplier'}]}

const isRegistered = (routeName: string) =>
  navigationRef.isReady() && (navigationRef.getRootState()?.routeNames.includes(routeName) ?? false)

/** Deals and home care are followed up in the customers' app. Where its screens are missing, the home tabs are next. */
export function showPaid(params: {payInfo: Partial<PaymentResult>; billType: string; dealType?: string}) {
  if (isRegistered('PaymentSuccess')) {
    navigationService.navigate({routeName: 'PaymentSuccess', params})
    return undefined
  }
  navReset(HOME)
  return triggerSnackbar(
    <OwnText id={isOnlyAgreed(params.payInfo.status) ? 'agreedBill' : 'paid'} />,
    null,
    false,
    true,
    null,
    false,
    'success',
  )
}

/** After the pro has read how to transfer the money. */
export function showProjects(projectId?: string) {
  const projects = {
    name: 'Consumer',
    state: {routes: [{name: 'Projects', ...(!projectId && {state: {routes: [{name: 'Dashboard'}]}})}]},
  }
  const routes = projectId ? [projects, {name: 'DirectServiceDetail', params: {orderId: projectId}}] : [projects]
  navReset(isRegistered('Consumer') ? {index: routes.length - 1, routes} : HOME)
}

const targets: Partial<Record<string, string>> = {DP: 'StoreDetail', DB: 'DirectServiceLanding'}

interface Origin {
  bookDetail?: {storeId?: string} | null
  dealId?: string
  packageNumber?: string
}

/** Back to where a deal or package was chosen; `force` says that it lies right below. */
export function handleNavBack(billType: string, {bookDetail, dealId, packageNumber}: Origin, force = false) {
  const target = targets[billType]
  if (force || !target || !isRegistered(target)) navigationService.goBack()
  else if (billType === 'DB') navigationService.navigate({routeName: target, params: {packageid: packageNumber}})
  else if (bookDetail) navigationService.navigate({routeName: target, params: {storeId: bookDetail.storeId}})
  else navigationService.navigate({routeName: 'DealDetail', params: {dealId}})
}
