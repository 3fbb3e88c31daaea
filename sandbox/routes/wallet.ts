import {forUsers, ok} from '../kit'

/** Credits, cards and purchases. */
export const walletRoutes = forUsers({
  'GET /api/payment/setting': ({user}) => ok({buyCreditBefore: user.storeOwner, paymentCards: []}),
})
