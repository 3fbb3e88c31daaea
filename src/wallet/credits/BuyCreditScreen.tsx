import {device} from '@/platform/device'
import {BillPurchase} from './BillPurchase'
import {InAppPurchase} from './InAppPurchase'

/** On iPhones, credits may only be sold through the App Store. */
export const BuyCredit = device.os === 'ios' ? InAppPurchase : BillPurchase
