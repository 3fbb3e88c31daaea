import {moveCredits} from './credits'
import {ok, refuse, localized, paramOf} from './kit'
import type {Envelope, UserCall} from './kit'
import {bilingual} from './bilingual'

interface StoreSale {
  id: string
  /** Ends in the number of credits: "com.vako.pro.credits.100" */
  product: string
  /** Cents. */
  price: number
}

/** The browser's fake app store writes its receipts as plain JSON. */
const salesIn = (receipt: string): StoreSale[] | undefined => {
  try {
    const sales: unknown = JSON.parse(receipt)
    return Array.isArray(sales) ? (sales as StoreSale[]) : undefined
  } catch {
    return undefined
  }
}

const creditsIn = ({product}: StoreSale): number => Number(/\d+$/.exec(product)?.[0] ?? 0)

/** Credits each sale only once, however often its receipt is sent. */
export const takeReceipt = (call: UserCall): Envelope => {
  const {world, user} = call
  const sales = salesIn(paramOf(call, 'appleReceipt'))
  if (!sales?.length) return refuse('00049', localized(call, '購買收據無效。', 'This receipt is not valid.'))
  const credited = world.data.wallet.creditedReceipts
  const newSales = sales.filter(({id}) => !credited.includes(id))
  for (const sale of newSales) {
    credited.push(sale.id)
    moveCredits(world, user.userId, creditsIn(sale), bilingual('充值金幣（App Store）', 'Credits bought (App Store)'))
  }
  const reported = newSales.length ? newSales : sales.slice(-1)
  return ok({
    status: 'SUCCESS',
    id: `PA${reported.at(-1)?.id}`,
    userId: user.userId,
    paymentMethod: 'APPLE',
    amount: reported.reduce((sum, {price}) => sum + price, 0),
    credit: reported.reduce((sum, sale) => sum + creditsIn(sale), 0),
    currency: 'HKD',
    newAppleReceipt: newSales.length > 0,
  })
}
