import {MAKER_WEB_HOST} from '@/buildSettings'
import {isVerified} from './Card3dsWebview'

test.each([
  [`${MAKER_WEB_HOST}/bill/B1/card-verify`, true],
  [`${MAKER_WEB_HOST}/bill/B1?type=card-verify`, true],
  [`${MAKER_WEB_HOST}/bill/B1`, false],
  [`https://bank.example/3ds?return=${MAKER_WEB_HOST}/bill/B1/card-verify`, false],
  [`https://${MAKER_WEB_HOST.replace(/^https?:\/\//, '')}.evil.example/card-verify`, false],
  ['', false],
])('the address "%s" completes the card verification: %s', (address, ends) => {
  expect(isVerified(address)).toBe(ends)
})
