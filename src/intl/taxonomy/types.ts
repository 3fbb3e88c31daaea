/**
 * The services that pros offer are a tree: a sub-vertical such as "Education" contains occupations such as "Academic
 * Tutoring", and these contain categories such as "Math Tutoring".
 */

export interface Occupation {
  /** Such as "O_ACA". An occupation can be in two sub-verticals, with different categories in each. */
  occupation: string
  label: string
  /** Labels by category code, such as "LAMA", in the order in which they are shown. */
  categories: Record<string, string>
}

/** A top-level entry of the services' tree. */
export interface Subvertical {
  /** The same in every language, such as "Education". */
  subVertical: string
  label: string
  occupations: Occupation[]
  iconUrl?: string
  /** Tints the icon while the entry is selected. */
  iconEnableColor?: string
  labels?: Record<string, unknown>
  friendlyId?: string
  subverticalMenuIndex?: number
  landingIndex?: number
  tintColor?: string
}

/** By occupation id: the first sub-vertical that contains it, and its categories from all of them. */
export type OccupationIndex = Record<
  string,
  {
    subvertical: string
    categories: Array<{label: string; value: string}>
  }
>
