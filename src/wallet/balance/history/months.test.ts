import {monthsSince} from './months'

test.each([
  ['202601310428', ['2026-03', '2026-02', '2026-01']],
  ['202603010428', ['2026-03']],
  ['202512', ['2026-03', '2026-02', '2026-01', '2025-12']],
  // Ids without a valid month, or with one in the future.
  ['202613', ['2026-03']],
  ['abc', ['2026-03']],
  [undefined, ['2026-03']],
  ['202604010428', ['2026-03']],
])('the credit history for the user id %s offers the months %j', (userId, months) => {
  expect(monthsSince(userId, new Date(2026, 2, 31))).toEqual(months)
})
