import type {SectionKey} from './tabs'

type Part = 'top' | SectionKey

/** `ProProfileContent` and `CareProProfileContent` each show some of these sections, and have to keep this order. */
const ORDER: readonly Part[] = [
  'top',
  'description',
  'profileLicenses',
  'schedules',
  'serviceDetail',
  'promotionPlan',
  'supplierItems',
  'reviews',
  'socialMedia',
  'travelTypes',
  'workExperiences',
  'openTimes',
  'qas',
]

/**
 * Calculates where each section begins from the heights of those above it. The `y` that `onLayout` reports is not
 * enough: browsers do not call `onLayout` for a section that has only moved because another one grew.
 */
export class SectionPositions {
  private readonly heights = new Map<Part, number>()

  set(part: Part, height: number) {
    this.heights.set(part, height)
  }

  remove(part: Part) {
    this.heights.delete(part)
  }

  /** Distance from the top of the scrolled content; undefined for a section that is not rendered. */
  topOf(key: SectionKey): number | undefined {
    if (!this.heights.has(key)) return undefined
    return ORDER.slice(0, ORDER.indexOf(key)).reduce((top, part) => top + (this.heights.get(part) ?? 0), 0)
  }

  /** Where the first section begins; undefined until the page has its layout. */
  get start(): number | undefined {
    return this.heights.get('top')
  }
}
