import {defineMessages} from 'react-intl'
import type {MessageDescriptor} from 'react-intl'

/** Filter and sort order of the job list, in the back end's terms. */
export interface JobListFilter {
  status: string
  type: 'REQ'
  sortBy: string
  sortType: string
  quoteTag: string
}

/** The options chosen in the filter bar. */
export interface FilterChoice {
  status: string
  sort: string
  tag: string
}

export const NO_CHOICE: FilterChoice = {status: '', sort: 'BIDDATE_DESC', tag: ''}

export function filterOf({status, sort, tag}: FilterChoice): JobListFilter {
  const [sortBy = '', sortType = ''] = sort.split('_')
  return {status, type: 'REQ', sortBy, sortType, quoteTag: tag}
}

/** Whether the choice differs from the default. */
export const isFiltered = ({status, sort, tag}: FilterChoice): boolean =>
  status !== '' || sort !== NO_CHOICE.sort || tag !== ''

const texts = defineMessages({
  all: {id: 'jobListViewScreen.quoteFilter.all', defaultMessage: '全部'},
  allStatuses: {id: 'jobListViewScreen.quoteFilter.allQuoteLabel', defaultMessage: '全部報價狀態'},
  quoted: {id: 'jobListViewScreen.quoteFilter.quoted', defaultMessage: '已聯繫'},
  hired: {id: 'jobListViewScreen.quoteFilter.hired', defaultMessage: '已聘用'},
  toReview: {id: 'jobListViewScreen.quoteFilter.toReview', defaultMessage: '已評價'},
  closed: {id: 'jobListViewScreen.quoteFilter.closed', defaultMessage: '已結束'},
  bidDate: {id: 'jobListViewScreen.sortFilter.bidDate', defaultMessage: '報價時間'},
  rcDate: {id: 'jobListViewScreen.sortFilter.rcDate', defaultMessage: '需求發布時間'},
  lmDate: {id: 'jobListViewScreen.sortFilter.lmDate', defaultMessage: '最後更新時間'},
  newest: {id: 'jobListViewScreen.sortFilter.descOrder', defaultMessage: '(最新到最舊)'},
  oldest: {id: 'jobListViewScreen.sortFilter.ascOrder', defaultMessage: '(最舊到最新)'},
})

interface Option {
  value: string
  /** Shown one after the other. */
  label: MessageDescriptor[]
}

export const ALL = texts.all
/** Label of the closed filter, where "all" alone would be unclear. */
export const ALL_STATUSES = texts.allStatuses

export const STATUSES: Option[] = [
  {value: '', label: [texts.all]},
  {value: 'QUOTED', label: [texts.quoted]},
  {value: 'HIRED', label: [texts.hired]},
  {value: 'RATED', label: [texts.toReview]},
  {value: 'CLOSED', label: [texts.closed]},
]

export const SORTS: Option[] = [
  {value: 'BIDDATE_DESC', label: [texts.bidDate, texts.newest]},
  {value: 'BIDDATE_ASC', label: [texts.bidDate, texts.oldest]},
  {value: 'RCDATE_DESC', label: [texts.rcDate, texts.newest]},
  {value: 'RCDATE_ASC', label: [texts.rcDate, texts.oldest]},
  {value: 'LMDATE_DESC', label: [texts.lmDate, texts.newest]},
  {value: 'LMDATE_ASC', label: [texts.lmDate, texts.oldest]},
]
