import {getApi, postApi} from '@/core'

export interface BookingDay {
  /** "2026-01-31" */
  day: string
  available: boolean
  times?: {startTime: string; available: boolean}[]
}

export interface BookingSchedule {
  days?: BookingDay[]
  /** The most that one booking may take. */
  maxServiceCapacity?: number
}

/** One of the payer's orders. */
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
/** A changed booking has a bill of its own. */
export const bookDeal = (data: Booking) => postApi<{billId?: string}>('/api/deal/book', {data})
