import {useState} from 'react'
import {clock} from '@/platform/clock'
import {useOnTurnTrue} from '../hooks'
import {SheetBottom} from '../layers/SheetBottom'
import type {DateRecord} from './Day'
import {type CalendarSettings, MonthPager} from './MonthPager'

interface CalendarPickerProps extends CalendarSettings {
  /** Shown in the screen instead of in a bottom sheet. */
  noModal?: boolean
  visible?: boolean
  onDateChange?: (date: string) => void
}

export function CalendarPicker({noModal = false, visible = false, onDateChange, ...settings}: CalendarPickerProps) {
  const {currentDate, forceSelectDates, onPickerClose} = settings
  const hasForcedDates = !!forceSelectDates?.length
  const [selected, setSelected] = useState(currentDate ?? '')
  const [previous, setPrevious] = useState({currentDate, hasForcedDates})
  if (previous.currentDate !== currentDate || previous.hasForcedDates !== hasForcedDates) {
    setPrevious({currentDate, hasForcedDates})
    if (previous.currentDate !== currentDate && currentDate) setSelected(currentDate)
    else if (previous.hasForcedDates && !hasForcedDates) setSelected('')
  }

  // In a bottom sheet, the caller gets a picked day as soon as it hides the sheet, and then again from `pick`.
  useOnTurnTrue(!visible, () => {
    if (selected && selected !== currentDate) onDateChange?.(selected)
  })

  const pick = ({dateString}: Partial<DateRecord>) => {
    if (!dateString || !onDateChange) return
    setSelected(dateString)
    if (!noModal) onPickerClose?.()
    // Delayed, so that the sheet starts to close first.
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
