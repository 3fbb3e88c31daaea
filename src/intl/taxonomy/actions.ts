import {createRequestTypes} from '@/core'
import type {LocaleId} from '../types'
import type {OccupationIndex, Subvertical} from './types'

export const FETCH_SUBVERTICALS_VERSION = createRequestTypes('FETCH_SUBVERTICALS_VERSION')
export const FETCH_SUBVERTICALS = createRequestTypes('FETCH_SUBVERTICALS')
export const SETUP_SUBVERTICAL = 'SETUP_SUBVERTICAL'

/** Brings the categories up to date, by a download only when the back end has newer ones. */
export const fetchSubverticalsVersion = () => ({type: FETCH_SUBVERTICALS_VERSION.REQUEST}) as const

export const fetchSubverticals = (locale: LocaleId, version: number) =>
  ({type: FETCH_SUBVERTICALS.REQUEST, locale, version}) as const

export const setupSubvertical = (
  locale: LocaleId,
  version: number,
  data: Subvertical[],
  occupations: OccupationIndex,
) => ({type: SETUP_SUBVERTICAL, locale, version, data, occupations}) as const
