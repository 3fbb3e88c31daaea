import {moveCredits} from './credits'
import type {World} from './kit'
import {localTime} from './kit'
import {creditBill, creditLines} from './seeds/bills'
import type {Bill} from './seeds/bills'
import type {CreditPack} from './seeds/wallet'
import {words} from './words'

export const packName = ({itemName, credit}: CreditPack) => itemName ?? words(`${credit} 金幣`, `${credit} credits`)

/** Cents, whole ones. */
export const reducedPrice = (price: number, percentOff: number): number => Math.round(price * (1 - percentOff / 100))

/** A bill for credits, not paid yet. */
export const billFor = (world: World, ownerId: string, pack: CreditPack, percentOff = 0): Bill => {
  const price = reducedPrice(pack.price, percentOff)
  const bill = creditBill({
    billId: `B${100 + world.nextId('bill')}`,
    ownerId,
    price: pack.price,
    itemId: pack.id,
    itemName: packName(pack),
    quantity: pack.credit,
  })
  if (price < pack.price) {
    bill.price = price
    bill.details.push({itemName: words('優惠代碼', 'Promo code'), amount: price - pack.price, parentItemName: creditLines.discount})
  }
  world.data.bills.bills[bill.billId] = bill
  return bill
}

/** What the checkout reads once the money is there. A bill is only paid once. */
export const payBill = (world: World, bill: Bill, paymentMethod: string) => {
  if (bill.status !== 'SUCCESS') {
    bill.status = 'SUCCESS'
    if (bill.type === 'BC') {
      moveCredits(world, bill.ownerId, bill.quantity, words('充值金幣', 'Credits bought'))
      world.data.wallet.purchases.unshift({
        id: `${localTime().slice(0, 10).replaceAll('-', '')}${1000 + world.nextId('purchase')}`,
        ownerId: bill.ownerId,
        status: 'SUCCESS',
        itemName: bill.itemName,
        paymentMethod,
        amount: bill.price,
      })
    }
  }
  const {billId, type, itemId, itemName, quantity, currency} = bill
  return {
    status: 'SUCCESS',
    id: `P${billId}`,
    userId: bill.ownerId,
    paymentMethod,
    amount: bill.price,
    credit: type === 'BC' ? quantity : 0,
    currency,
    type,
    billId,
    itemId,
    itemName,
    quantity,
  }
}
