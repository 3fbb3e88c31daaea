import {inOrder, moved, scrollSpeed, slotAt, slotUnder} from './slots'

const grid = {columns: 2, width: 100, height: 120, gap: 10}
const row = {columns: 5, width: 70, height: 70, gap: 10}

test.each([
  ['over a slot takes it', grid, 4, {x: 110, y: 130}, 3],
  ['more than halfway to the next slot takes that one', grid, 4, {x: 60, y: 5}, 1],
  ['less than halfway to the next slot takes the nearer one', grid, 4, {x: 50, y: 60}, 0],
  ['outside the grid takes the nearest slot', grid, 4, {x: -80, y: 900}, 2],
  ['over the free space after the last tile takes the last slot', grid, 3, {x: 110, y: 130}, 2],
  ['past the end of a row takes its last slot', row, 5, {x: 2000, y: 40}, 4],
])('a tile dragged %s', (_, layout, count, point, slot) => {
  expect(slotUnder(layout, count, point)).toBe(slot)
})

test('the position of each slot leads back to the same slot', () => {
  for (const index of [0, 1, 2, 3, 4]) expect(slotUnder(grid, 5, slotAt(grid, index))).toBe(index)
})

test('moving a tile shifts the tiles in between', () => {
  expect(moved(['a', 'b', 'c', 'd'], 3, 0)).toEqual(['d', 'a', 'b', 'c'])
  expect(moved(['a', 'b', 'c', 'd'], 0, 2)).toEqual(['b', 'c', 'a', 'd'])
})

test('`inOrder` leaves out items and ids without a counterpart', () => {
  expect(inOrder([{id: 'a'}, {id: 'b'}, {id: 'c'}], ['c', 'x', 'a'])).toEqual([{id: 'c'}, {id: 'a'}])
})

test('the list scrolls faster the nearer a tile is held to its edge', () => {
  expect(scrollSpeed(200, 300, 600)).toBe(0)
  expect(scrollSpeed(40, 140, 600)).toBeLessThan(0)
  expect(scrollSpeed(-50, 50, 600)).toBeLessThan(scrollSpeed(40, 140, 600))
  expect(scrollSpeed(500, 600, 600)).toBeGreaterThan(0)
})
