import {getApi} from '@/core'

/** One redemption of a deal. */
export interface DealUsage {
  redeemCode?: string
  serviceDate?: string
  /** Cents. */
  payoutAmount?: number
}

/** What a customer bought of the pro's deals. Amounts are cents; the back end leaves out what it does not know. */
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
  /** In the record of one redemption: when that one was. */
  serviceDate?: string
  expiredDay?: string
  paymentAmount?: number
  /** 0 or absent while nobody has worked it out. */
  payoutAmount?: number
  /** "TO_STORE": the customer pays on the spot. */
  paymentMethod?: string
  redeemSource?: string
  quantity?: number
  serviceTimes?: number
  remainServiceTimes?: number
  /** The redemptions so far, the oldest first. */
  usages?: DealUsage[]
  /** Only in the record of one redemption: the code that was asked for. */
  redeemCode?: string
  /** Likewise; "USED" once the code is spent. */
  redeemCodeStatus?: string
}

/** What the list of orders is narrowed to. A field without a value is not sent; empty `keywords` are. */
export interface OrderListFilter {
  status?: string
  profileId?: string | number
  /** "yyyy-MM-dd", both or neither. */
  startBuyDate?: string
  endBuyDate?: string
  keywords?: string
}

export const ORDERS_PATH = '/api/supplier/deal/trans'
/** Every cached list of orders has a key that begins so. */
export const ORDER_LIST_KEY = 'order-list'

/** The orders of one customer, all in one reply. */
export const getConsumerOrders = (consumerId: string) => getApi<DealTransaction[]>(ORDERS_PATH, {params: {consumerId}})
