import {ComingScreen} from '@/core'
import type {ScreenProps} from '@/core'
import {device} from '@/platform/device'
import {BillPurchase} from './BillPurchase'

/** Where a pro buys credits. */
export const BuyCredit = (props: ScreenProps) => (device.os === 'ios' ? <ComingScreen {...props} /> : <BillPurchase />)
