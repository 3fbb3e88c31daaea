import {useEffect, useRef, useState} from 'react'
import type {ErrorModalRecord} from '@/Component/layers/ErrorModal'
import {addHour, getStartOfMonth, addMonth} from '@/Component/texts/dateUtils'
import {isNetworkIssue, isOfFormerSession} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import type {BookDetail} from '../order/types'
import {bookDeal, getOverlaps, getSchedule} from './requests'
import type {BookingSchedule, OverlapRecord} from './requests'

interface Wanted {
  quantity: number
  bookDate: string
}

/** This month and the next one. Without an answer no other day is offered. */
export function useSchedule({storeId, headcount}: BookDetail, dealId?: string) {
  const [schedule, setSchedule] = useState<BookingSchedule>()
  useEffect(() => {
    let isGone = false
    const startDate = getStartOfMonth(new Date(clock.now()))
    getSchedule(storeId ?? '', {startDate, endDate: addMonth(startDate, 2), dealId, quantity: headcount})
      .then(
        ({data}) => data,
        () => undefined,
      )
      .then(found => isGone || setSchedule(found ?? {}))
    return () => void (isGone = true)
  }, [storeId, headcount, dealId])
  return {days: schedule?.days ?? [], capacity: schedule?.maxServiceCapacity, isLoading: schedule === undefined}
}

/** Books anew: a look at the payer's other orders comes first, one request at a time. */
export function useBooking({storeId}: BookDetail, dealId: string | undefined, onBooked: (billId: string) => void) {
  const [isBusy, setIsBusy] = useState(false)
  const [overlaps, setOverlaps] = useState<readonly OverlapRecord[]>([])
  const [error, setError] = useState<ErrorModalRecord>()
  const isOut = useRef(false)
  const wanted = useRef<Wanted>({quantity: 1, bookDate: ''})

  const alone = async (work: () => Promise<void>) => {
    if (isOut.current) return
    isOut.current = true
    setIsBusy(true)
    try {
      await work()
    } catch (cause) {
      const failure = cause as ErrorRecord
      if (!isOfFormerSession(failure))
        setError({errorMessage: isNetworkIssue(failure) ? undefined : failure.errorMessage})
    }
    isOut.current = false
    setIsBusy(false)
  }
  const send = async () => {
    const {data} = await bookDeal({bookStoreId: storeId, dealId, ...wanted.current})
    if (data?.billId) onBooked(data.billId)
    else setError({})
  }
  const check = async () => {
    const {bookDate} = wanted.current
    const range = {startDate: `${bookDate}:00`, endDate: `${addHour(bookDate, 1)}:00`}
    // Whoever cannot be asked keeps nobody from booking.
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
    book: (booking: Wanted) => {
      if (!isOut.current) wanted.current = booking
      void alone(check)
    },
    bookAnyway: () => {
      setOverlaps([])
      void alone(send)
    },
    reselect: () => setOverlaps([]),
  }
}
