import type {SagaIterator} from 'redux-saga'
import {all, takeLeading} from 'redux-saga/effects'
import {createRequestTypes, fetchEntity, guard} from '@/core'
import type {Action, ErrorRecord} from '@/core'

export const SEARCH_SERVICES = createRequestTypes('SEARCH_SERVICES')
export const SEARCH_POPULAR_SERVICES = createRequestTypes('SEARCH_POPULAR_SERVICES')
const UPDATE_SEARCH_FOCUSED = 'UPDATE_SEARCH_FOCUSED'
const CLEAR_SERVICES_SEARCH = 'CLEAR_SERVICES_SEARCH'
const CLEAR_SEARCH_ERROR = 'CLEAR_SEARCH_ERROR'

export const searchServices = (keywords: string, limit = 20, offset = 0) => ({
  type: SEARCH_SERVICES.REQUEST,
  params: {keywords, limit, offset},
})
export const searchPopularServices = () => ({
  type: SEARCH_POPULAR_SERVICES.REQUEST,
  params: {keywords: '', limit: 10, offset: 0},
})
export const updateSearchFocused = (focused: boolean) => ({type: UPDATE_SEARCH_FOCUSED, focused}) as const
export const clearServicesSearch = () => ({type: CLEAR_SERVICES_SEARCH}) as const
export const clearSearchError = () => ({type: CLEAR_SEARCH_ERROR}) as const

declare module '@/core/state' {
  interface RootState {
    search: SearchState
  }
}

interface SearchState {
  isSearching: boolean
  searchResults: unknown[]
  searchPopularResults: unknown[]
  searchError: ErrorRecord
  searchFocused: boolean
}

const initialState: SearchState = {
  isSearching: false,
  searchResults: [],
  searchPopularResults: [],
  searchError: {},
  searchFocused: false,
}

const found = ({result}: Action) => (result?.data ?? []) as unknown[]

export function searchReducer(state: SearchState = initialState, action: Action): SearchState {
  switch (action.type) {
    case SEARCH_SERVICES.REQUEST:
    case SEARCH_POPULAR_SERVICES.REQUEST:
      return {...state, isSearching: true, searchError: {}}
    case SEARCH_SERVICES.SUCCESS:
      // The last result so far was the "more" entry, which the next page replaces.
      return {...state, isSearching: false, searchResults: [...state.searchResults.slice(0, -1), ...found(action)]}
    case SEARCH_POPULAR_SERVICES.SUCCESS:
      return {...state, isSearching: false, searchPopularResults: found(action)}
    case SEARCH_SERVICES.FAILURE:
    case SEARCH_POPULAR_SERVICES.FAILURE: {
      const {errorCode, errorMessage} = action.error ?? {}
      return {...state, isSearching: false, searchError: {errorCode, errorMessage}}
    }
    case UPDATE_SEARCH_FOCUSED:
      return {...state, searchFocused: action.focused === true}
    case CLEAR_SERVICES_SEARCH:
      return {...state, isSearching: false, searchResults: [], searchError: {}}
    case CLEAR_SEARCH_ERROR:
      return {...state, isSearching: false, searchError: {}}
    default:
      return state
  }
}

const search = (types: typeof SEARCH_SERVICES | typeof SEARCH_POPULAR_SERVICES) =>
  guard(({params}: ReturnType<typeof searchServices>) => fetchEntity(types, 'get', '/api/searchcategory', {params}))

export function* searchSaga(): SagaIterator<void> {
  yield all([
    takeLeading(SEARCH_SERVICES.REQUEST, search(SEARCH_SERVICES)),
    takeLeading(SEARCH_POPULAR_SERVICES.REQUEST, search(SEARCH_POPULAR_SERVICES)),
  ])
}
