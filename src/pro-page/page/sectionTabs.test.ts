import {stickySwitcherPosition} from '../sections/styles'
import {SectionPositions} from './sectionPositions'
import {SectionTabs} from './sectionTabs'
import type {SectionKey} from './tabs'

const maxOffset = 3000

/** A page whose sections begin at 400 and are 500 high each. */
function openPage(keys: SectionKey[] = ['description', 'supplierItems', 'reviews', 'travelTypes']) {
  const positions = new SectionPositions()
  positions.set('top', 400)
  keys.forEach(key => positions.set(key, 500))
  const tabs = new SectionTabs(
    keys.map(key => ({key, label: {id: key, defaultMessage: key}})),
    positions,
  )
  const scrollTo = (offset: number) => tabs.follow({offset, maxOffset})
  return {positions, tabs, scrollTo}
}

test('the tab strip appears when the sections reach the header, and disappears on the way back', () => {
  const {scrollTo} = openPage()
  const edge = 400 - stickySwitcherPosition
  expect([edge - 1, edge, edge - 1].map(offset => scrollTo(offset).isStripVisible)).toEqual([false, true, false])
})

test('the tab of the section being read is marked, however fast the page scrolls', () => {
  const {scrollTo, positions} = openPage()
  const marks = (...offsets: number[]) => offsets.map(offset => scrollTo(offset).tab)
  expect(marks(100, 250, 739, 740, 1300, 700)).toEqual([undefined, 0, 0, 1, 2, 0])
  // The last tab is only marked by a press, never by scrolling.
  expect(marks(1740)).toEqual([undefined])
  // An expanded text has moved the sections below it down.
  positions.set('description', 900)
  expect(marks(740, 1139, 1140)).toEqual([0, 0, 1])
})

test('scrolling to a pressed tab marks no other one, unless the page is dragged elsewhere', () => {
  const {tabs, scrollTo} = openPage()
  scrollTo(400)
  expect(tabs.press(2)).toBe(1400 - 134)
  expect([700, 1000, 1266, 1270].filter(offset => scrollTo(offset).tab !== undefined)).toEqual([])

  expect(tabs.press(0)).toBe(400 - 160)
  expect(scrollTo(1000).tab).toBeUndefined()
  expect(scrollTo(1100).tab).toBe(1)
})

test('a pressed tab stays marked at the end of the page until another section is reached', () => {
  const {tabs} = openPage()
  const marks = (...offsets: number[]) => offsets.map(offset => tabs.follow({offset, maxOffset: 1300}).tab)
  expect(marks(400)).toEqual([0])
  expect(tabs.press(3)).toBe(1300)
  // A page that has arrived reports its offset more than once.
  expect(marks(900, 1299.6, 1300, 1300, 1290, 1200)).toEqual([undefined, undefined, undefined, undefined, undefined, 1])
  marks(1300)
  // The page need not scroll, since the section is already visible.
  expect(tabs.press(3)).toBeUndefined()
  expect(marks(1299, 1200)).toEqual([undefined, 1])
})

test('a pressed tab scrolls at most to the end of the page, and not at all without its section', () => {
  const {tabs, positions} = openPage()
  tabs.follow({offset: 500, maxOffset: 1000})
  expect(tabs.press(3)).toBe(1000)
  positions.remove('travelTypes')
  expect(tabs.press(3)).toBeUndefined()
})
