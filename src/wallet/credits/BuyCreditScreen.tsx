import {device} from '@/platform/device'
import {BillPurchase} from './BillPurchase'
import {StorePurchase} from './StorePurchase'

/** Where a pro buys credits. iPhones sell them through their own store alone. */
export const BuyCredit = device.os === 'ios' ? StorePurchase : BillPurchase
