import {stickySwitcherPosition} from '../sections/styles'
import type {SectionPlaces} from './sectionPlaces'
import type {SectionTab} from './tabs'

/** A section is being read once its top has come this near to the top of the page. */
const READING_LINE = 160
/** How far above the pressed tab's section the page stops, so that the strip covers nothing of it. */
const stopAbove = (index: number) => (index === 0 ? 160 : 134)

/** The tab of the section being read. None where the first is still far below, nor once the last has come near. */
function tabAt(offset: number, tops: readonly (number | undefined)[]): number | undefined {
  const next = tops.findIndex(top => top !== undefined && top > offset + READING_LINE)
  return next > 0 ? next - 1 : undefined
}

interface ScrollPlace {
  /** How far the page is scrolled, and how far it can be. */
  offset: number
  furthest: number
}

/** Follows the page as it scrolls: whether the strip of tabs shows, and which tab is marked. */
export class SectionTabs {
  private place: ScrollPlace = {offset: 0, furthest: Infinity}
  /** Where a pressed tab takes the page. On the way there no other tab is marked. */
  private target: number | undefined
  /** What is being read where a press left the page. Until that changes, the pressed tab keeps its mark. */
  private readAtPress: number | undefined

  constructor(
    private readonly tabs: readonly SectionTab[],
    private readonly places: SectionPlaces,
  ) {}

  /** The tab to mark from now on, if it is another one, and whether the strip shows. */
  follow(place: ScrollPlace): {isStripOn: boolean; tab?: number} {
    const former = this.place
    this.place = place
    const {start} = this.places
    const isStripOn = start !== undefined && place.offset >= start - stickySwitcherPosition
    const tab = this.read()
    if (this.target !== undefined) {
      const wayLeft = Math.abs(this.target - place.offset)
      const isOnTheWay = wayLeft >= 1 && wayLeft <= Math.abs(this.target - former.offset)
      // A finger on the page leads elsewhere.
      if (!isOnTheWay) this.target = undefined
      if (wayLeft < 1) this.readAtPress = tab
      if (isOnTheWay) return {isStripOn}
    }
    if (tab === this.readAtPress) return {isStripOn}
    this.readAtPress = undefined
    return {isStripOn, tab}
  }

  private read() {
    return tabAt(
      this.place.offset,
      this.tabs.map(({key}) => this.places.topOf(key)),
    )
  }

  /** Where the page is to scroll for a pressed tab; undefined where it stays. */
  press(index: number): number | undefined {
    const key = this.tabs[index]?.key
    const top = key && this.places.topOf(key)
    const offset = Math.min((top ?? 0) - stopAbove(index), this.place.furthest)
    const isThere = offset <= 0 || Math.abs(offset - this.place.offset) < 1
    this.target = isThere ? undefined : offset
    this.readAtPress = isThere ? this.read() : undefined
    return this.target
  }
}
