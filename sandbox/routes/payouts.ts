import {asUsage, ordersOf, usagesOf} from '../deals'
import {requireSession, localTime, ok, refuse, localized, paramOf} from '../kit'
import type {Routes, UserCall} from '../kit'
import {banks} from '../seeds/payouts'
import type {PayoutAccount} from '../seeds/payouts'
import {localize} from '../bilingual'

/** It takes two days until the payout of a redemption is known. */
const PAYOUT_DELAY_MINUTES = 2 * 24 * 60

const transfersOf = ({world, user}: UserCall) =>
  Object.values(world.data.payouts.transfers)
    .filter(({ownerId}) => ownerId === user.userId)
    .sort((a, b) => b.startDay.localeCompare(a.startDay))

const accountsOf = ({world, user}: UserCall): PayoutAccount[] =>
  Object.values(world.data.payouts.accounts).filter(({ownerId}) => ownerId === user.userId)

/** Newest first. */
const redeemedOf = ({world, user}: UserCall) =>
  ordersOf(world, user.userId)
    .flatMap(order => usagesOf(order).map(code => ({order, code})))
    .sort((a, b) => (b.code.serviceDate ?? '').localeCompare(a.code.serviceDate ?? ''))

/** The pro's earnings, and the bank account that they go to. */
export const payoutsRoutes: Routes = {
  'GET /bank-list': ({locale}) => ok(localize(banks, locale)),

  ...requireSession({
    'GET /api/payout/history': call =>
      ok(
        transfersOf(call).map(({id, amount, status, startDay, payoutDay}) => ({
          id,
          amount,
          status,
          startDay,
          payoutDay,
        })),
      ),

    'GET /api/payout/history/details': call => {
      const [from, to] = [paramOf(call, 'startDay'), paramOf(call, 'endDay')]
      const payoutKnownUntil = localTime(-PAYOUT_DELAY_MINUTES)
      const details = redeemedOf(call)
        .map(({order, code: {usageId, serviceDate = '', payoutAmount}}) => ({
          dealTransUsageId: usageId,
          consumerName: order.consumerName,
          dealTitle: order.dealTitle,
          serviceDate,
          payoutAmount: serviceDate < payoutKnownUntil ? payoutAmount : undefined,
        }))
        .filter(({serviceDate}) => serviceDate.slice(0, 10) >= from && serviceDate.slice(0, 10) <= to)
      return ok(
        localize(
          {
            details,
            payoutAmount: details.reduce((sum, {payoutAmount = 0}) => sum + payoutAmount, 0),
            prePayoutDate: transfersOf(call).find(({status}) => status === 'PAID')?.payoutDay,
          },
          call.locale,
        ),
      )
    },

    'POST /api/payout/history/report': ({origin}) => ok(`${origin}/zh-hk/payout-report`),

    'GET /api/payout/cards': call =>
      ok(
        accountsOf(call).map(({id: _id, ownerId: _owner, ...account}) => ({
          ...account,
          last4: account.bankAccountNumber.slice(-4),
        })),
      ),

    'POST /api/payout/card': call => {
      const fieldOf = (field: keyof PayoutAccount) => paramOf(call, field)
      if (accountsOf(call).length)
        return refuse('00140', localized(call, '你已提供轉賬資料。', 'You have a payout account already.'))
      if (
        !banks.some(({value}) => value === fieldOf('bankCode')) ||
        !fieldOf('bankAccountNumber') ||
        !fieldOf('holdName')
      ) {
        return refuse('00141', localized(call, '轉賬資料不正確。', 'These account details are not correct.'))
      }
      const id = `BA${100 + call.world.nextId('payoutAccount')}`
      call.world.data.payouts.accounts[id] = {
        id,
        ownerId: call.user.userId,
        bankCode: fieldOf('bankCode'),
        bankName: fieldOf('bankName'),
        bankAccountNumber: fieldOf('bankAccountNumber'),
        holdName: fieldOf('holdName'),
      }
      return ok()
    },

    'GET /api/payout/:id': call => {
      const transfer = transfersOf(call).find(({id}) => id === call.params.id)
      if (!transfer) return refuse('00404', localized(call, '找不到此轉賬紀錄。', 'This transfer no longer exists.'))
      const {id, amount, startDay, endDay, payoutDay} = transfer
      const {bankName = '', bankAccountNumber = '', holdName = ''}: Partial<PayoutAccount> = accountsOf(call)[0] ?? {}
      return ok({
        id,
        amount,
        bankName,
        bankAccountNumber,
        cardHoldName: holdName,
        startDate: startDay,
        endDate: endDay,
        payoutDate: payoutDay,
      })
    },

    'GET /api/supplier/deal/trans/usages': call => {
      const usages = redeemedOf(call).map(({order, code}) => asUsage(order, code))
      return ok(localize(usages, call.locale), {total: usages.length, offset: 0})
    },
  }),
}
