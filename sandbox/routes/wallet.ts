import {reducedPrice} from '../bills'
import {purseOf} from '../credits'
import {requireSession, itemOf, localTime, ok, pageOf, refuse, localized, paramOf} from '../kit'
import type {Routes, UserCall} from '../kit'
import {pictureAt} from '../pictures'
import type {SavedCard} from '../seeds/wallet'
import {localize} from '../bilingual'

const CURRENCY = {currency: 'HKD', currencyDisplay: 'HK$'}

const cardsOf = ({world, user}: UserCall): SavedCard[] =>
  Object.values(world.data.wallet.cards).filter(({ownerId}) => ownerId === user.userId)

const settingsOf = (call: UserCall) => ({
  buyCreditBefore: call.world.data.wallet.purchases.some(
    ({ownerId, status}) => ownerId === call.user.userId && status === 'SUCCESS',
  ),
  paymentCards: cardsOf(call).map(({ownerId: _owner, ...card}) => card),
})

/** At most one card is the default. */
const setDefault = (call: UserCall, id: string, isDefault: boolean) => {
  for (const card of cardsOf(call)) card.default = card.id === id ? isDefault : card.default && !isDefault
}

const noCard = (call: UserCall) => refuse('00131', localized(call, '找不到此信用卡。', 'This card no longer exists.'))

interface CardFacts {
  brand?: string
  last4?: string
  expMonth?: number
  expYear?: number
}

/** Credits, cards and purchases. */
export const walletRoutes: Routes = {
  // The icon of the card for pros who need more credits than the packages offer.
  'GET /images/logo/:file': () => ({
    status: 200,
    headers: {'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=86400'},
    body: pictureAt('/pictures/coins/more.svg'),
  }),

  ...requireSession({
    'GET /api/items': call => {
      const {packs, promoCodes} = call.world.data.wallet
      const coupon = paramOf(call, 'coupon')
      const percentOff = coupon ? itemOf(promoCodes, coupon) : 0
      if (percentOff === undefined) {
        return refuse(
          '00120',
          localized(
            call,
            '優惠代碼錯誤或已失效，請重新輸入',
            'The promo code is incorrect or has expired. Please enter it again',
          ),
        )
      }
      return ok(
        localize(
          Object.values(packs).map(pack => ({
            ...pack,
            ...CURRENCY,
            ...(percentOff && {discountPrice: reducedPrice(pack.price, percentOff)}),
            iconUrl: `/pictures/coins/${pack.credit}.svg`,
          })),
          call.locale,
        ),
      )
    },

    'GET /api/payment/setting': call => ok(settingsOf(call)),

    'GET /api/payment/history': call =>
      ok(
        localize(
          call.world.data.wallet.purchases
            .filter(({ownerId}) => ownerId === call.user.userId)
            .map(({ownerId: _owner, ...purchase}) => ({...purchase, currencyDisplay: CURRENCY.currencyDisplay})),
          call.locale,
        ),
      ),

    'POST /api/payment/paymentcard/add': call => {
      const token = paramOf(call, 'stripeToken')
      if (!token) return refuse('00130', localized(call, '未能驗證此信用卡。', 'This card could not be verified.'))
      const {
        brand = 'Visa',
        last4 = token.slice(-4),
        expMonth = 12,
        expYear = 2030,
      } = (call.body.cardInfo ?? {}) as CardFacts
      const id = `card_${call.world.nextId('card')}${last4}`
      call.world.data.wallet.cards[id] = {
        id,
        ownerId: call.user.userId,
        brand,
        last4,
        expMonth,
        expYear,
        default: false,
      }
      if (call.body.default === true) setDefault(call, id, true)
      return ok(settingsOf(call))
    },

    'POST /api/payment/paymentcard/delete': call => {
      const id = paramOf(call, 'paymentCardId')
      if (!cardsOf(call).some(card => card.id === id)) return noCard(call)
      delete call.world.data.wallet.cards[id]
      return ok(settingsOf(call))
    },

    'POST /api/payment/paymentcard/changedefault': call => {
      const id = paramOf(call, 'paymentCardId')
      if (!cardsOf(call).some(card => card.id === id)) return noCard(call)
      setDefault(call, id, call.body.default === true)
      return ok()
    },

    'GET /api/account/remaincreditamount/v2': call => {
      const {credits, freeCredits, expiringCreditsMessage} = purseOf(call.world, call.user.userId)
      return ok(
        localize(
          {
            remainCredits: credits,
            remainFreeCredits: freeCredits,
            closestExpiringCredits: expiringCreditsMessage && freeCredits,
            closestExpiryDay: '',
            expiringCreditsMessage: expiringCreditsMessage ?? '',
          },
          call.locale,
        ),
      )
    },

    'GET /api/account/trans': call => {
      const all = call.world.data.wallet.moves.filter(({ownerId}) => ownerId === call.user.userId)
      // Defaults to the current month.
      const month = paramOf(call, 'month') || localTime().slice(0, 7)
      const shown = all
        .filter(({date}) => date.startsWith(month))
        .map(({id, date, comment, credit}) => ({
          transId: id,
          transDate: date,
          comment,
          credit,
          amount: 0,
          currencyDisplay: CURRENCY.currencyDisplay,
        }))
      return pageOf(localize(shown, call.locale), call)
    },
  }),
}
