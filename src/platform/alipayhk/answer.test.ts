import {readAnswer} from './answer'

test.each([
  ['completed', {resultStatus: '9000', memo: 'done'}, {success: true, didCancel: false}],
  ['cancelled', {resultStatus: '6001', memo: ''}, {success: false, didCancel: true}],
  ['left while it was being processed', {resultStatus: '8000', memo: ''}, {success: false, didCancel: true}],
  ['refused', {resultStatus: '6001', memo: '餘額不足'}, {success: false, didCancel: false, error: '餘額不足'}],
  ['not answered', {}, {success: false, didCancel: false}],
])('returns the result of a payment that was %s', (_case, answer, result) => {
  expect(readAnswer(answer)).toMatchObject(result)
})
