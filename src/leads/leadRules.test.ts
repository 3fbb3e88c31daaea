import {checkIsFreeQuote, getRequestIntentionType, mayQuote} from './leadRules'
import type {ChargeFields} from './leadRules'

test.each<[ChargeFields | undefined, boolean, string]>([
  [{chargeVersion: 2, allowDirectContact: false, requireCredit: 30}, true, 'Low Intention'],
  [{chargeVersion: 2, allowDirectContact: true, requireCredit: 20}, false, 'High Intention'],
  [{chargeVersion: 2, allowDirectContact: true, requireCredit: 0}, true, 'High Intention'],
  [{chargeVersion: 2, requireCredit: 5}, false, 'Low Intention'],
  [{chargeVersion: 1, allowDirectContact: false, requireCredit: 5}, false, 'Untagged'],
  [{chargeVersion: 1, requireCredit: 0}, true, 'Untagged'],
  [{chargeVersion: '2', allowDirectContact: false, requireCredit: '0'} as unknown as ChargeFields, false, 'Untagged'],
  [undefined, false, 'Untagged'],
])('quoting on %j is free: %p; the intention is "%s"', (request, isFree, intention) => {
  expect(checkIsFreeQuote(request)).toBe(isFree)
  expect(getRequestIntentionType(request)).toBe(intention)
})

test.each([
  ['APPROVED', true],
  ['EXPIRING', true],
  ['REJECTED', false],
  [undefined, false],
])('a pro with the identity status %s may quote: %p', (status, isAllowed) => {
  expect(mayQuote(status)).toBe(isAllowed)
})
