import {readAnswer} from './answer'

test.each([
  ['paid', {resultStatus: '9000', memo: 'done'}, {success: true, didCancel: false}],
  ['given up', {resultStatus: '6001', memo: ''}, {success: false, didCancel: true}],
  ['left while under way', {resultStatus: '8000', memo: ''}, {success: false, didCancel: true}],
  ['refused', {resultStatus: '6001', memo: '餘額不足'}, {success: false, didCancel: false, error: '餘額不足'}],
  ['without an answer', {}, {success: false, didCancel: false}],
])('a payment that was %s', (_case, answer, result) => {
  expect(readAnswer(answer)).toMatchObject(result)
})
