import {getApi} from '@/core'

/** One redemption of a deal. */
export interface DealUsage {
  redeemCode?: string
  serviceDate?: string
  /** Cents. */
  payoutAmount?: number
}

/** An order: a deal that a customer has bought. Amounts are in cents; the back end omits unknown fields. */
export interface DealTransaction {
  id: string | number
  dealTitle?: string
  dealLogoUrl?: string
  dealPrice?: number
  unit?: {value?: string; label?: string}
  /** The profile that sold the deal. */
  storeId?: string | number
  storeName?: string
  statusLabel?: string
  consumerId?: string
  consumerName?: string
  consumerPhone?: string
  consumerComment?: string
  /** Its first ten characters are the day of the purchase. */
  bookDate?: string
  /** Only in the record of one redemption: when it took place. */
  serviceDate?: string
  expiredDay?: string
  paymentAmount?: number
  /** 0 or absent until it has been calculated. */
  payoutAmount?: number
  /** "TO_STORE": the customer pays at the store. */
  paymentMethod?: string
  redeemSource?: string
  quantity?: number
  serviceTimes?: number
  remainServiceTimes?: number
  /** The redemptions so far, the oldest first. */
  usages?: DealUsage[]
  /** Only in the record of one redemption: its code. */
  redeemCode?: string
  /** Only in the record of one redemption: "USED" once the code is redeemed. */
  redeemCodeStatus?: string
}

/** The filter of the order list. Undefined fields are not sent, but empty `keywords` are. */
export interface OrderListFilter {
  status?: string
  profileId?: string | number
  /** "yyyy-MM-dd", both or neither. */
  startBuyDate?: string
  endBuyDate?: string
  keywords?: string
}

export const ORDERS_PATH = '/api/supplier/deal/trans'
/** First element of the query keys under which the tab caches its order list, one for each filter. */
export const ORDER_LIST_KEY = 'order-list'

/** The orders of one customer, all in one reply. */
export const getConsumerOrders = (consumerId: string) => getApi<DealTransaction[]>(ORDERS_PATH, {params: {consumerId}})
