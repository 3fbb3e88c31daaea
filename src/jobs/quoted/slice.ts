import {
  CLEAR_JOB_SEARCH_LIST,
  CONVERSATION_OPENED,
  FETCH_JOB_LIST,
  FETCH_JOB_SEARCH_LIST,
  FETCH_QUOTE_TAGS,
  SIGNOUT,
  UPDATE_JOB_QUOTE_TAG,
} from '@/core'
import type {Action, conversationOpened, ErrorRecord} from '@/core'
import type {JobListItem} from './requests'

declare module '@/core/state' {
  interface SupplierState {
    job: JobState
  }
}

interface JobState {
  jobList: JobListItem[]
  currentJobListOffset: number
  jobListTotalCount: number
  fetchingJobList: boolean
  /** Results of a job search, which no screen offers. */
  jobSearchList: JobListItem[]
  fetchingJobSearchList: boolean
  quoteTags: string[]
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

/** Appends a page without duplicates: a new job shifts the pages, so the next one may repeat a job. */
function joined(list: JobListItem[], page: JobListItem[]): JobListItem[] {
  const loadedIds = new Set(list.map(({quoteId}) => quoteId))
  return [...list, ...page.filter(({quoteId}) => !loadedIds.has(quoteId))]
}

/** The jobs the pro has quoted for, and the tags to filter them by. */
export function jobReducer(state: JobState = initialJobs, action: Action): JobState {
  switch (action.type) {
    case FETCH_JOB_LIST.REQUEST:
      return {...state, fetchingJobList: true}
    case FETCH_JOB_LIST.SUCCESS: {
      const {offset, totalCount} = action.result ?? {}
      const page = listIn<JobListItem>(action)
      return {
        ...state,
        fetchingJobList: false,
        jobList: offset === 0 ? page : joined(state.jobList, page),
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
      // Here `result` is the complete new list from the saga, not a reply.
      return {...state, jobList: (action.result as {jobList: JobListItem[]}).jobList}
    case CONVERSATION_OPENED: {
      const {consumerId} = action as ReturnType<typeof conversationOpened>
      return {
        ...state,
        jobList: state.jobList.map(job => (job.consumerId === consumerId ? {...job, newMessageCount: 0} : job)),
      }
    }
    default:
      return state
  }
}
