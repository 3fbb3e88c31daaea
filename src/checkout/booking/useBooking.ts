import {useEffect, useRef, useState} from 'react'
import type {ErrorModalRecord} from '@/Component/layers/ErrorModal'
import {addHour, getStartOfMonth, addMonth} from '@/Component/texts/dateUtils'
import {isNetworkIssue, lackedSession, triggerError, useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import type {BookDetail} from '../order/types'
import {bookDeal, getOverlaps, getSchedule} from './requests'
import type {BookingSchedule, OverlapRecord} from './requests'

interface BookingChange {
  quantity: number
  bookDate: string
}

/** The booking schedule of this month and the next; without any days if the request fails. */
export function useSchedule({storeId, headcount}: BookDetail, dealId?: string) {
  const [schedule, setSchedule] = useState<BookingSchedule>()
  useEffect(() => {
    let isStale = false
    const startDate = getStartOfMonth(new Date(clock.now()))
    void getSchedule(storeId ?? '', {startDate, endDate: addMonth(startDate, 2), dealId, quantity: headcount})
      .then(
        ({data}) => data,
        () => undefined,
      )
      .then(found => {
        if (!isStale) setSchedule(found ?? {})
      })
    return () => void (isStale = true)
  }, [storeId, headcount, dealId])
  return {days: schedule?.days ?? [], capacity: schedule?.maxServiceCapacity, isLoading: schedule === undefined}
}

/** Changes a booking, after a check for other orders of the payer at the same time. One request runs at a time. */
export function useBooking({storeId}: BookDetail, dealId: string | undefined, onBooked: (billId: string) => void) {
  const dispatch = useAppDispatch()
  const [isBusy, setIsBusy] = useState(false)
  const [overlaps, setOverlaps] = useState<readonly OverlapRecord[]>([])
  const [error, setError] = useState<ErrorModalRecord>()
  const isInFlight = useRef(false)
  const change = useRef<BookingChange>({quantity: 1, bookDate: ''})

  const runExclusively = async (work: () => Promise<void>) => {
    if (isInFlight.current) return
    isInFlight.current = true
    setIsBusy(true)
    try {
      await work()
    } catch (cause) {
      const failure = cause as ErrorRecord
      if (lackedSession(failure)) dispatch(triggerError(failure))
      else setError({errorMessage: isNetworkIssue(failure) ? undefined : failure.errorMessage})
    }
    isInFlight.current = false
    setIsBusy(false)
  }
  const send = async () => {
    const {data} = await bookDeal({bookStoreId: storeId, dealId, ...change.current})
    if (data?.billId) onBooked(data.billId)
    else setError({})
  }
  const check = async () => {
    const {bookDate} = change.current
    const range = {startDate: `${bookDate}:00`, endDate: `${addHour(bookDate, 1)}:00`}
    // A failed check does not block the booking.
    const found = await getOverlaps(range).then(
      ({data}) => data ?? [],
      () => [],
    )
    if (found.length > 0) setOverlaps(found)
    else await send()
  }
  return {
    isBusy,
    overlaps,
    errorBox: {visible: error !== undefined, error, onClose: () => setError(undefined)},
    book: (newChange: BookingChange) => {
      if (!isInFlight.current) change.current = newChange
      void runExclusively(check)
    },
    bookAnyway: () => {
      setOverlaps([])
      void runExclusively(send)
    },
    reselect: () => setOverlaps([]),
  }
}
