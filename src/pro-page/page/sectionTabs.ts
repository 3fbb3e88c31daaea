import {stickySwitcherPosition} from '../sections/styles'
import type {SectionPositions} from './sectionPositions'
import type {SectionTab} from './tabs'

/** A section counts as being read once its top is this close to the top of the scroll view. */
const READING_LINE = 160
/** How far above the pressed tab's section the page stops, so that the strip covers nothing of it. */
const stopAbove = (index: number) => (index === 0 ? 160 : 134)

/** The tab of the section being read; undefined above the first section, and once the last one is being read. */
function tabAt(offset: number, tops: readonly (number | undefined)[]): number | undefined {
  const next = tops.findIndex(top => top !== undefined && top > offset + READING_LINE)
  return next > 0 ? next - 1 : undefined
}

interface ScrollState {
  /** How far the page is scrolled. */
  offset: number
  /** How far it can be scrolled. */
  maxOffset: number
}

/** Decides as the page scrolls whether the tab strip shows and which tab is marked. */
export class SectionTabs {
  private scroll: ScrollState = {offset: 0, maxOffset: Infinity}
  /** The offset to which the page scrolls after a press on a tab. On the way there no other tab is marked. */
  private target: number | undefined
  /**
   * The tab of the section being read when the scrolling after a press has ended or was not needed. At the end of the
   * page this is not the pressed tab, whose section cannot reach the top. The pressed tab stays marked until another
   * section is being read.
   */
  private tabOnArrival: number | undefined

  constructor(
    private readonly tabs: readonly SectionTab[],
    private readonly positions: SectionPositions,
  ) {}

  /** Whether the strip shows, and the tab to mark. Without a `tab` the mark stays as it is. */
  follow(scroll: ScrollState): {isStripVisible: boolean; tab?: number} {
    const previous = this.scroll
    this.scroll = scroll
    const {start} = this.positions
    const isStripVisible = start !== undefined && scroll.offset >= start - stickySwitcherPosition
    const tab = this.tabBeingRead()
    if (this.target !== undefined) {
      const distance = Math.abs(this.target - scroll.offset)
      const hasArrived = distance < 1
      const isOnTheWay = !hasArrived && distance <= Math.abs(this.target - previous.offset)
      if (isOnTheWay) return {isStripVisible}
      // The page has arrived, or was scrolled elsewhere by hand.
      this.target = undefined
      if (hasArrived) this.tabOnArrival = tab
    }
    if (tab === this.tabOnArrival) return {isStripVisible}
    this.tabOnArrival = undefined
    return {isStripVisible, tab}
  }

  private tabBeingRead() {
    return tabAt(
      this.scroll.offset,
      this.tabs.map(({key}) => this.positions.topOf(key)),
    )
  }

  /** The offset to scroll to for a pressed tab; undefined if the page should stay. */
  press(index: number): number | undefined {
    const key = this.tabs[index]?.key
    const top = key && this.positions.topOf(key)
    const offset = Math.min((top ?? 0) - stopAbove(index), this.scroll.maxOffset)
    const isThere = offset <= 0 || Math.abs(offset - this.scroll.offset) < 1
    this.target = isThere ? undefined : offset
    this.tabOnArrival = isThere ? this.tabBeingRead() : undefined
    return this.target
  }
}
