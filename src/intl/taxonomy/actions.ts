import {createRequestTypes} from '@/core'
import type {LocaleId} from '../types'
import type {OccupationIndex, Subvertical} from './types'

export const FETCH_SUBVERTICALS_VERSION = createRequestTypes('FETCH_SUBVERTICALS_VERSION')
export const FETCH_SUBVERTICALS = createRequestTypes('FETCH_SUBVERTICALS')
export const SETUP_SUBVERTICAL = 'SETUP_SUBVERTICAL'

/** Updates the categories. They are only downloaded if the back end has a newer version. */
export const fetchSubverticalsVersion = () => ({type: FETCH_SUBVERTICALS_VERSION.REQUEST}) as const

export const fetchSubverticals = (locale: LocaleId, version: number) =>
  ({type: FETCH_SUBVERTICALS.REQUEST, locale, version}) as const

export const setupSubvertical = (
  locale: LocaleId,
  version: number,
  data: Subvertical[],
  occupations: OccupationIndex,
) => ({type: SETUP_SUBVERTICAL, locale, version, data, occupations}) as const
