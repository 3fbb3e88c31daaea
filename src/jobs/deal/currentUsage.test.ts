import {currentUsageOf} from './currentUsage'

const usages = ['A', 'B', 'C'].map((redeemCode, index) => ({
  redeemCode,
  serviceDate: `2024-03-0${index + 1}`,
  payoutAmount: 100,
}))
const record = {usages, redeemCode: 'B', serviceDate: '2024-03-09'}

test.each([
  ['an order with several redemptions has no current one', record, 'order', undefined],
  [
    'an order with one redemption shows that one',
    {usages: usages.slice(0, 1)},
    'order',
    {redeemCode: 'A', redeemSeq: 1, serviceDate: '2024-03-01'},
  ],
  [
    'a redemption opened on its own keeps its number within the order',
    record,
    'single',
    {redeemCode: 'B', redeemSeq: 2, serviceDate: '2024-03-09'},
  ],
  [
    'the latest redemption has the highest number',
    record,
    'latest',
    {redeemCode: 'B', redeemSeq: 3, serviceDate: '2024-03-09'},
  ],
  [
    'a code that was only looked up is not shown as redeemed',
    {...record, usages: []},
    'latest',
    {redeemSeq: 1, redeemCode: undefined},
  ],
  ['a record without a list of redemptions has no current one', {}, 'latest', undefined],
] as const)('%s', (_name, deal, about, expected) => {
  const usage = currentUsageOf({...deal, usages: 'usages' in deal ? [...deal.usages] : undefined}, about)
  if (expected) expect(usage).toMatchObject(expected)
  else expect(usage).toBeUndefined()
})
