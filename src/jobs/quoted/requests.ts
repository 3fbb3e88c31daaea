import {getApi} from '@/core'

/** A customer's request for which the pro has quoted. */
export interface JobListItem {
  quoteId: string | number
  reqId: string | number
  consumerId: string
  consumerName?: string
  consumerLogoUrl?: string
  /** The service that the customer wants. */
  displayLabel?: string
  /** ISO 8601. */
  lastModified?: string
  /** Shown as received. */
  preferDate?: string
  travelTypes?: string[]
  /** Used instead of `districts` if present. */
  districtNames?: string[]
  districts?: number[]
  /** The pro's own labels on the quote. */
  quoteTags?: string[]
  lastMessage?: string
  newMessageCount?: number
}

/** The jobs with one customer, all in one reply. */
export const getConsumerJobs = (consumerId: string) => getApi<JobListItem[]>('/api/job', {params: {consumerId}})
