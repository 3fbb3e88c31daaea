import {navigationRef, navigationService, navReset, triggerSnackbar} from '@/core'
import {isOnlyAgreed} from './bill/billRules'
import {OwnText} from './ownTexts'
import type {PaymentResult} from './requests'

const HOME = {index: 0, routes: [{name: 'Supplier'}]}

const isRegistered = (routeName: string) =>
  navigationRef.isReady() && (navigationRef.getRootState()?.routeNames.includes(routeName) ?? false)

/** Opens the success screen of the customers' app. A build without it goes home, and returns a snackbar to dispatch. */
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

/** After a bank transfer: opens the projects in the customers' app, or the home tabs in a build without them. */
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

/** Goes back to where the deal or package was chosen. `force`: goes to the previous screen instead. */
export function handleNavBack(billType: string, {bookDetail, dealId, packageNumber}: Origin, force = false) {
  const target = targets[billType]
  if (force || !target || !isRegistered(target)) navigationService.goBack()
  else if (billType === 'DB') navigationService.navigate({routeName: target, params: {packageid: packageNumber}})
  else if (bookDetail) navigationService.navigate({routeName: target, params: {storeId: bookDetail.storeId}})
  else navigationService.navigate({routeName: 'DealDetail', params: {dealId}})
}
