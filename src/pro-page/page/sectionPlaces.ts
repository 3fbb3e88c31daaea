import type {SectionKey} from './tabs'

type Part = 'top' | SectionKey

/** Home care and regular profiles each draw some of them, always in this order. */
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
 * Where the sections begin. They stand one below the other and tell their heights, because a browser does
 * not tell a section that it was moved by another one that grew.
 */
export class SectionPlaces {
  private readonly heights = new Map<Part, number>()

  set(part: Part, height: number) {
    this.heights.set(part, height)
  }

  remove(part: Part) {
    this.heights.delete(part)
  }

  /** From the top of the scrolled content; undefined for a section that is not drawn. */
  topOf(key: SectionKey): number | undefined {
    if (!this.heights.has(key)) return undefined
    return ORDER.slice(0, ORDER.indexOf(key)).reduce((top, part) => top + (this.heights.get(part) ?? 0), 0)
  }

  /** Where the sections as a whole begin; undefined before the page is laid out. */
  get start(): number | undefined {
    return this.heights.get('top')
  }
}
