import {UniversalTracker} from '@/core'
import type {Bill, PaymentResult} from '../requests'
import {isCardId, typeConverter} from './billRules'

type Properties = Record<string, unknown>

/** A bill, or a payment with its copy of the bill's fields. */
type Paid = Partial<PaymentResult>

function orderOf(bill: Bill): Properties {
  const {itemName, bookDetail, quantity, brandName, packageNumber, categoryId} = bill
  switch (typeConverter(bill.type)) {
    case 'DP':
      return {
        order_type: bookDetail ? 'Store' : 'Deal',
        order_item: itemName || !bookDetail ? 'Deal' : 'Store',
        vertical_name: 'Store',
        brand_name: brandName ?? '',
        ...(bookDetail && {quantity, merchant_name: bookDetail.storeName, merchant_id: bookDetail.storeId}),
      }
    case 'DB':
      return {
        order_type: 'Home',
        order_item: itemName || 'Home',
        vertical_name: 'Home',
        category_id: categoryId,
        ...(packageNumber && {package_id: packageNumber.toLowerCase()}),
      }
    case 'BC':
      return {order_type: 'Lead', order_item: `${quantity} credit`, vertical_name: 'Lead', quantity}
    default:
      return {order_type: 'Generic', order_item: 'Generic', vertical_name: 'Generic'}
  }
}

export function getMPEventParams(bill: Bill) {
  const value = bill.price / 100
  return {
    paymentPageViewParams: {...orderOf(bill), order_value: Number.isNaN(value) ? 'N/A' : value, page_name: 'Checkout'},
  }
}

/** The purchased item in the format of e-commerce analytics. */
function itemOf(paid: Paid, cents: number | undefined, missingName?: string): Properties | undefined {
  const {itemName, quantity, dealId, occupationLabel, brandName, packageNumber, categoryId, itemId} = paid
  const common = {item_name: itemName || missingName, quantity: quantity || 1, price: (cents ?? NaN) / 100}
  switch (typeConverter(paid.type)) {
    case 'DP':
      return {...common, item_id: dealId, item_category: occupationLabel || 'Deal', item_brand: brandName}
    case 'DB':
      return {...common, item_id: packageNumber?.toLowerCase(), item_category: categoryId || 'Home', item_brand: 'Vako'}
    case 'BC':
      return {...common, item_id: itemId, item_category: 'Credit', item_brand: 'Vako'}
    default:
      return undefined
  }
}

/** Called once for each opened checkout. */
export function trackScreenLoaded(bill: Bill, serviceType?: string) {
  const {bookDetail, dealId, packageNumber, currency, price} = bill
  UniversalTracker.mpTrackPageView(
    {...getMPEventParams(bill).paymentPageViewParams, ...(serviceType && {deal_service_type: serviceType})},
    'Checkout',
  )
  const type = typeConverter(bill.type)
  if (type === 'DP' && bookDetail)
    UniversalTracker.logEvent('Store', 'App-Store-Book-Purchase-Load', {label: bookDetail.storeId, dealId})
  else if (type === 'DP') UniversalTracker.logEvent('Deal', 'App-Deal-Purchase-Load', {label: dealId})
  else if (type === 'DB') UniversalTracker.logEvent('DB', 'App-Payment-Page-Load', {label: packageNumber})
  else if (type === 'BC') UniversalTracker.mpEventTrack('Credits Purchase Started')
  else UniversalTracker.logEvent('Bill', 'Load', {label: 'App'})

  const item = itemOf(bill as Paid, price, type === 'BC' ? undefined : 'N/A')
  if (item) UniversalTracker.logFirebaseECommence('begin_checkout', item, {currency, value: price / 100})
}

export function successTracker(paid: Paid) {
  const {bookDetail, dealId, packageNumber, itemId, paymentMethod, billId, currency, amount} = paid
  const label = (id: unknown) => `${paymentMethod} - ${String(id)}`
  const type = typeConverter(paid.type)
  if (type === 'DP' && bookDetail) {
    UniversalTracker.logEvent('Store', 'App-Store-Book-Purchase-Success', {label: label(bookDetail.storeId), dealId})
  } else if (type === 'DP') UniversalTracker.logEvent('Deal', 'App-Deal-Purchase-Success', {label: label(dealId)})
  else if (type === 'DB') UniversalTracker.logEvent('Home', 'App-Home-Purchase-Success', {label: label(packageNumber)})
  else if (type === 'BC') UniversalTracker.logEvent('Credit', 'App-Credit-Purchase-Success', {label: label(itemId)})

  const item = itemOf(paid, amount, 'N/A')
  if (item) {
    UniversalTracker.logFirebaseECommence('ecommerce_purchase', item, {
      transaction_id: billId,
      currency,
      value: (amount ?? NaN) / 100,
    })
  }
}

const payPressedEvents: Partial<Record<string, (bill: Bill) => [category: string, id: unknown]>> = {
  DP: ({bookDetail, dealId}) => [bookDetail ? 'Store' : 'Deal', dealId],
  DB: ({packageNumber}) => ['DB', packageNumber],
  BC: ({itemId}) => ['Credit', itemId],
}

export function trackPayPressed(bill: Bill) {
  const [category, id] = payPressedEvents[typeConverter(bill.type)]?.(bill) ?? ['Bill', undefined]
  UniversalTracker.logEvent(category, 'App-Confirm-Pay-CTA-Clicked', {label: id || 'App'})
}

export function trackMethod(bill: Bill, method: string, serviceType?: string) {
  const isCard = isCardId(method)
  UniversalTracker.mpEventTrack('Payment Method Selected', {
    payment_method: isCard || ['STRIPE', 'CHECKOUT'].includes(method) ? 'Credit Card' : method,
    saved_card: isCard,
    deal_serviceType: serviceType,
    ...getMPEventParams(bill).paymentPageViewParams,
  })
}
