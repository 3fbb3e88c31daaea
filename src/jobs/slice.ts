import {
  CLEAR_JOB_SEARCH_LIST,
  FETCH_JOB_LIST,
  FETCH_JOB_SEARCH_LIST,
  FETCH_QUOTE_TAGS,
  SIGNOUT,
  UPDATE_JOB_QUOTE_TAG,
} from '@/core'
import type {Action, ErrorRecord} from '@/core'
import type {Job, QuoteTag} from './requests'

declare module '@/core/state' {
  interface RootState {
    deal: DealState
  }
  interface SupplierState {
    job: JobState
  }
}

export interface JobState {
  jobList: Job[]
  currentJobListOffset: number
  jobListTotalCount: number
  fetchingJobList: boolean
  jobSearchList: Job[]
  fetchingJobSearchList: boolean
  quoteTags: QuoteTag[]
  fetchingQuoteTags: boolean
  error: ErrorRecord
}

const initialJobs: JobState = {
  jobList: [],
  currentJobListOffset: 0,
  jobListTotalCount: 0,
  fetchingJobList: false,
  jobSearchList: [],
  fetchingJobSearchList: false,
  quoteTags: [],
  fetchingQuoteTags: false,
  error: {},
}

const listIn = <Item>(action: Action) => (Array.isArray(action.result?.data) ? action.result.data : []) as Item[]

/** The jobs that the pro has quoted for, and the tags to sort them by. */
export function jobReducer(state: JobState = initialJobs, action: Action): JobState {
  switch (action.type) {
    case FETCH_JOB_LIST.REQUEST:
      return {...state, fetchingJobList: true}
    case FETCH_JOB_LIST.SUCCESS: {
      const {offset, totalCount} = action.result ?? {}
      const page = listIn<Job>(action)
      return {
        ...state,
        fetchingJobList: false,
        jobList: offset === 0 ? page : [...state.jobList, ...page],
        currentJobListOffset: offset ?? state.currentJobListOffset,
        // Only a first page is sure to carry the count.
        jobListTotalCount: totalCount || state.jobListTotalCount,
      }
    }
    case FETCH_JOB_LIST.FAILURE:
      return {...state, fetchingJobList: false, error: action.error ?? {}}

    case FETCH_JOB_SEARCH_LIST.REQUEST:
      return {...state, fetchingJobSearchList: true}
    case FETCH_JOB_SEARCH_LIST.SUCCESS:
      return {...state, fetchingJobSearchList: false, jobSearchList: listIn(action)}
    case FETCH_JOB_SEARCH_LIST.FAILURE:
      return {...state, fetchingJobSearchList: false, error: action.error ?? {}}
    case CLEAR_JOB_SEARCH_LIST:
      return {...state, jobSearchList: []}
    case SIGNOUT.REQUEST:
      return {
        ...state,
        jobList: [],
        jobSearchList: [],
        quoteTags: [],
        currentJobListOffset: 0,
        jobListTotalCount: 0,
      }

    case FETCH_QUOTE_TAGS.REQUEST:
      return {...state, fetchingQuoteTags: true}
    case FETCH_QUOTE_TAGS.SUCCESS:
      return {...state, fetchingQuoteTags: false, quoteTags: listIn(action)}
    case FETCH_QUOTE_TAGS.FAILURE:
      return {...state, fetchingQuoteTags: false}

    case UPDATE_JOB_QUOTE_TAG.SUCCESS:
      // The worker hands over the whole new list, not a reply.
      return {...state, jobList: (action.result as {jobList: Job[]}).jobList}
    default:
      return state
  }
}

export interface DealState {
  /** Lists that want to be fetched again when a deal is sold, by a key of their own. */
  newDealSoldCallBack: Record<string, (action: Action) => void>
}

const initialDeals: DealState = {newDealSoldCallBack: {}}

export const ADD_NEW_DEAL_SOLD_LISTENER = 'ADD_NEW_DEAL_SOLD_LISTENER'
export const REMOVE_NEW_DEAL_SOLD_LISTENER = 'REMOVE_NEW_DEAL_SOLD_LISTENER'

let listeners = 0
/** The listener keeps the action's `payload.id`, by which it is removed again. */
export const addDealSoldListen = (callback: (action: Action) => void) =>
  ({type: ADD_NEW_DEAL_SOLD_LISTENER, payload: {id: `orders-${++listeners}`, callback}} as const)
export const removeDealSoldListen = (id: string) => ({type: REMOVE_NEW_DEAL_SOLD_LISTENER, payload: {id}} as const)

export function dealReducer(state: DealState = initialDeals, action: Action): DealState {
  switch (action.type) {
    case ADD_NEW_DEAL_SOLD_LISTENER: {
      const {id, callback} = (action as ReturnType<typeof addDealSoldListen>).payload
      return {...state, newDealSoldCallBack: {...state.newDealSoldCallBack, [id]: callback}}
    }
    case REMOVE_NEW_DEAL_SOLD_LISTENER: {
      const {[(action as ReturnType<typeof removeDealSoldListen>).payload.id]: _gone, ...others} = state.newDealSoldCallBack
      return {...state, newDealSoldCallBack: others}
    }
    default:
      return state
  }
}
