import {monthsSince} from './months'

test.each([
  ['202601310428', ['2026-03', '2026-02', '2026-01']],
  ['202603010428', ['2026-03']],
  ['202512', ['2026-03', '2026-02', '2026-01', '2025-12']],
  // Ids that tell no month, or one that is still to come.
  ['202613', ['2026-03']],
  ['abc', ['2026-03']],
  [undefined, ['2026-03']],
  ['202604010428', ['2026-03']],
])('a pro with the id %s can look back at %j', (userId, months) => {
  expect(monthsSince(userId, new Date(2026, 2, 31))).toEqual(months)
})
