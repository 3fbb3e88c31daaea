import {replyHours} from './replyHours'

test.each([
  [undefined, 0],
  [null, 0],
  ['', 0],
  [0, 0],
  [0.4, 0],
  [2.5, 3],
  [12.8, 13],
  ['12.8', 12],
  [23.4, 23],
  [23.5, 24],
  [30, 24],
  ['30', 24],
  ['soon', 0],
  [-5, -5],
])('an average reply time of %p counts as %p hours', (average, hours) => {
  expect(replyHours(average)).toBe(hours)
})
