import {getApi, postApi} from '@/core'

export interface BookingDay {
  /** "2026-01-31" */
  day: string
  available: boolean
  times?: {startTime: string; available: boolean}[]
}

export interface BookingSchedule {
  days?: BookingDay[]
  /** The largest quantity of one booking. */
  maxServiceCapacity?: number
}

/** Another order of the payer at the same time. */
export interface OverlapRecord {
  serviceName?: string
  startDate?: string
  endDate?: string
}

interface Booking {
  bookStoreId?: string
  dealId?: string
  quantity: number
  /** "2026-01-31 14:00" */
  bookDate: string
}

export const getSchedule = (
  storeId: string,
  params: {startDate: string; endDate: string; dealId?: string; quantity?: number},
) => getApi<BookingSchedule>(`/api/store/${encodeURIComponent(storeId)}/book/schedules`, {params})
export const getOverlaps = (params: {startDate: string; endDate: string}) =>
  getApi<OverlapRecord[]>('/api/schedule/overlap', {params})
/** Replies with the id of the new bill that a changed booking gets. */
export const bookDeal = (data: Booking) => postApi<{billId?: string}>('/api/deal/book', {data})
