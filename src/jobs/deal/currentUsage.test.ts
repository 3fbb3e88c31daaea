import {currentUsageOf} from './currentUsage'

const usages = ['A', 'B', 'C'].map((redeemCode, at) => ({
  redeemCode,
  serviceDate: `2024-03-0${at + 1}`,
  payoutAmount: 100,
}))
const record = {usages, redeemCode: 'B', serviceDate: '2024-03-09'}

test.each([
  ['an order with several redemptions lists them instead', record, 'order', undefined],
  [
    'an order with one shows it',
    {usages: usages.slice(0, 1)},
    'order',
    {redeemCode: 'A', redeemSeq: 1, serviceDate: '2024-03-01'},
  ],
  [
    'one redemption has its place among them',
    record,
    'single',
    {redeemCode: 'B', redeemSeq: 2, serviceDate: '2024-03-09'},
  ],
  ['the latest one is the last', record, 'latest', {redeemCode: 'B', redeemSeq: 3, serviceDate: '2024-03-09'}],
  [
    'a code that was only looked up has no redemption yet',
    {...record, usages: []},
    'latest',
    {redeemSeq: 1, redeemCode: undefined},
  ],
  ['a record without redemptions shows none', {}, 'latest', undefined],
] as const)('%s', (_name, deal, about, expected) => {
  const usage = currentUsageOf({...deal, usages: 'usages' in deal ? [...deal.usages] : undefined}, about)
  if (expected) expect(usage).toMatchObject(expected)
  else expect(usage).toBeUndefined()
})
