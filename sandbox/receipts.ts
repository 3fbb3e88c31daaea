import {moveCredits} from './credits'
import {ok, refuse, say, text} from './kit'
import type {Envelope, UserCall} from './kit'
import {words} from './words'

interface StoreSale {
  id: string
  /** Ends in the number of credits: "com.vako.pro.credits.100" */
  product: string
  /** Cents. */
  price: number
}

/** The stand-in store of the browser writes its receipts as plain JSON. */
const salesIn = (receipt: string): StoreSale[] | undefined => {
  try {
    const sales: unknown = JSON.parse(receipt)
    return Array.isArray(sales) ? (sales as StoreSale[]) : undefined
  } catch {
    return undefined
  }
}

const creditsIn = ({product}: StoreSale): number => Number(/\d+$/.exec(product)?.[0] ?? 0)

/** Each sale brings its credits once, however often its receipt comes. */
export const takeReceipt = (call: UserCall): Envelope => {
  const {world, user} = call
  const sales = salesIn(text(call, 'appleReceipt'))
  if (!sales?.length) return refuse('00049', say(call, '購買收據無效。', 'This receipt is not valid.'))
  const credited = world.data.wallet.creditedReceipts
  const fresh = sales.filter(({id}) => !credited.includes(id))
  for (const sale of fresh) {
    credited.push(sale.id)
    moveCredits(world, user.userId, creditsIn(sale), words('充值金幣（App Store）', 'Credits bought (App Store)'))
  }
  const told = fresh.length ? fresh : sales.slice(-1)
  return ok({
    status: 'SUCCESS',
    id: `PA${told.at(-1)?.id}`,
    userId: user.userId,
    paymentMethod: 'APPLE',
    amount: told.reduce((sum, {price}) => sum + price, 0),
    credit: told.reduce((sum, sale) => sum + creditsIn(sale), 0),
    currency: 'HKD',
    newAppleReceipt: fresh.length > 0,
  })
}
