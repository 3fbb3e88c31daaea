import {stickySwitcherPosition} from '../sections/styles'
import type {SectionPositions} from './sectionPositions'
import type {SectionTab} from './tabs'

/** A section counts as being read once its top is this close to the top of the screen. */
const READING_LINE = 160
/** How far above the pressed tab's section the page stops, so that the strip covers nothing of it. */
const stopAbove = (index: number) => (index === 0 ? 160 : 134)

/** The tab of the section being read; undefined above the first section, and once the last one is being read. */
function tabAt(offset: number, tops: readonly (number | undefined)[]): number | undefined {
  const next = tops.findIndex(top => top !== undefined && top > offset + READING_LINE)
  return next > 0 ? next - 1 : undefined
}

interface ScrollPlace {
  /** How far the page is scrolled, and how far it can be. */
  offset: number
  furthest: number
}

/** Decides as the page scrolls whether the tab strip shows and which tab is marked. */
export class SectionTabs {
  private place: ScrollPlace = {offset: 0, furthest: Infinity}
  /** Where a pressed tab takes the page. On the way there no other tab is marked. */
  private target: number | undefined
  /** The tab at the offset where a press has left the page. Until that changes, the pressed tab stays marked. */
  private readAtPress: number | undefined

  constructor(
    private readonly tabs: readonly SectionTab[],
    private readonly places: SectionPositions,
  ) {}

  /** Whether the strip shows, and the tab to mark. Without a `tab` the mark stays as it is. */
  follow(place: ScrollPlace): {isStripOn: boolean; tab?: number} {
    const former = this.place
    this.place = place
    const {start} = this.places
    const isStripOn = start !== undefined && place.offset >= start - stickySwitcherPosition
    const tab = this.read()
    if (this.target !== undefined) {
      const wayLeft = Math.abs(this.target - place.offset)
      const isOnTheWay = wayLeft >= 1 && wayLeft <= Math.abs(this.target - former.offset)
      // The page has arrived, or was scrolled elsewhere by hand.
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

  /** The offset to scroll to for a pressed tab; undefined if the page should stay. */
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
