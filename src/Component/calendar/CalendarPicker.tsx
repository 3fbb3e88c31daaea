import {useState} from 'react'
import {clock} from '@/platform/clock'
import {useTurnsTrue} from '../hooks'
import {SheetBottom} from '../layers/SheetBottom'
import type {DateRecord} from './Day'
import {type CalendarSettings, MonthPager} from './MonthPager'

interface CalendarPickerProps extends CalendarSettings {
  /** Stands in the screen instead of a sheet. */
  noModal?: boolean
  visible?: boolean
  onDateChange?: (date: string) => void
}

export function CalendarPicker({noModal = false, visible = false, onDateChange, ...settings}: CalendarPickerProps) {
  const {currentDate, forceSelectDates, onPickerClose} = settings
  const hasForced = !!forceSelectDates?.length
  const [selected, setSelected] = useState(currentDate ?? '')
  const [given, setGiven] = useState({currentDate, hasForced})
  if (given.currentDate !== currentDate || given.hasForced !== hasForced) {
    setGiven({currentDate, hasForced})
    if (given.currentDate !== currentDate && currentDate) setSelected(currentDate)
    else if (given.hasForced && !hasForced) setSelected('')
  }

  useTurnsTrue(!visible, () => {
    if (selected && selected !== currentDate) onDateChange?.(selected)
  })

  const pick = ({dateString}: Partial<DateRecord>) => {
    if (!dateString || !onDateChange) return
    setSelected(dateString)
    if (!noModal) onPickerClose?.()
    // The sheet is on its way out before the host goes on.
    clock.after(150, () => onDateChange(dateString))
  }

  const calendar = <MonthPager {...settings} selected={selected} onPick={pick} />
  return noModal ? (
    calendar
  ) : (
    <SheetBottom hideHeader visible={visible} onBackdropPress={onPickerClose} testID="calendarPicker_sheetbottom">
      {calendar}
    </SheetBottom>
  )
}
