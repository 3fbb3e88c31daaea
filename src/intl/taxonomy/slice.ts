import type {Action, ErrorRecord, RootState} from '@/core'
import {FETCH_SUBVERTICALS, FETCH_SUBVERTICALS_VERSION, SETUP_SUBVERTICAL} from './actions'
import type {OccupationIndex, Subvertical} from './types'

declare module '@/core/state' {
  interface RootState {
    category: CategoryState
  }
}

interface CategoryState {
  /** The whole tree in the language `locale`; empty until the first list has loaded. */
  subverticals: Subvertical[]
  /** The language of the labels; still the previous one until those of a new language have loaded. */
  locale?: string
  occupations: OccupationIndex
  latestSubverticalsVersion: number
  isLoadingSubverticals: boolean
  isFetchingSubverticalsVersion: boolean
  /** The last failure; an empty object before the first. */
  error?: ErrorRecord
}

const initialState: CategoryState = {
  subverticals: [],
  occupations: {},
  latestSubverticalsVersion: 0,
  isLoadingSubverticals: false,
  isFetchingSubverticalsVersion: false,
  error: {},
}

export function categoryReducer(state: CategoryState = initialState, action: Action): CategoryState {
  switch (action.type) {
    case SETUP_SUBVERTICAL:
      return {
        ...state,
        subverticals: action.data as Subvertical[],
        locale: action.locale as string,
        occupations: action.occupations as OccupationIndex,
        latestSubverticalsVersion: action.version as number,
      }

    case FETCH_SUBVERTICALS.REQUEST:
      return {...state, isLoadingSubverticals: true}
    case FETCH_SUBVERTICALS.SUCCESS: {
      const {result} = action
      // There is no result if the list was empty, or for a language that is no longer selected.
      if (!result) return {...state, isLoadingSubverticals: false}
      return {
        ...state,
        isLoadingSubverticals: false,
        subverticals: result.data as Subvertical[],
        locale: result.locale as string,
        occupations: result.occupations as OccupationIndex,
      }
    }
    case FETCH_SUBVERTICALS.FAILURE:
      return {...state, isLoadingSubverticals: false, error: action.error}

    case FETCH_SUBVERTICALS_VERSION.REQUEST:
      return {...state, isFetchingSubverticalsVersion: true}
    case FETCH_SUBVERTICALS_VERSION.SUCCESS:
      return {
        ...state,
        isFetchingSubverticalsVersion: false,
        latestSubverticalsVersion: action.result?.data as number,
      }
    case FETCH_SUBVERTICALS_VERSION.FAILURE:
      return {...state, isFetchingSubverticalsVersion: false, error: action.error}

    default:
      return state
  }
}

/** Whether the services are in the current language; false while there are none. */
export const areServicesCurrent = ({category, intl}: Pick<RootState, 'category' | 'intl'>) =>
  category.locale === intl.locale
