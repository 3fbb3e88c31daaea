import {createContext, memo, use} from 'react'
import {Pressable, StyleSheet, Text, View, type ViewStyle} from 'react-native'
import {throttle, useLimitedPress} from '../buttons/pressLimits'
import {formatDate} from '../texts/format'
import {getTestID} from '../testIds'
import {WIDTH, appColors, colorTokens, typography} from '../tokens'
import {useDisplayLocale} from '../useDisplayLocale'
import {firstDayOf, lengthOf, monthOf, shiftDay, weekdayOf} from './dates'

export const daySize = (WIDTH - 32) / 7

export interface DayMarking {
  /** The day can be picked. Ignored if the calendar has both `minDate` and `maxDate`. */
  enabled?: boolean
  selected?: boolean
  /** Shows a selected day in grey. */
  showDisabled?: boolean
}
export interface ForcedDate {
  date: string
  disabled?: boolean
}
export interface DateRecord {
  dateString: string
  day: number
}

/** What all day cells of one calendar share. */
export const CalendarContext = createContext<{
  dayDots: Record<string, string[]>
  selectedDays?: readonly string[]
  minDate: string
  maxDate: string
  forceSelectDates?: readonly ForcedDate[]
}>({dayDots: {}, minDate: '', maxDate: ''})

interface DayProps {
  date: DateRecord
  /** "today", empty for any other day, or a value such as "disabled" for a day that cannot be picked. */
  state?: string
  marking?: DayMarking
  onPress?: (date: DateRecord) => void
}

export const Day = memo(
  function Day({date, state, marking = {}, onPress}: DayProps) {
    const {dayDots, selectedDays, minDate, maxDate} = use(CalendarContext)
    const locale = useDisplayLocale()
    const press = useLimitedPress(() => onPress?.(date), throttle, 0)
    const {dateString, day} = date
    const isEnabled =
      minDate && maxDate
        ? minDate <= dateString && dateString <= maxDate
        : (!state || state === 'today') && !!marking.enabled
    const background = backgroundOf(dateString, marking, selectedDays)
    const dots = dayDots[dateString] ?? []
    return (
      <Pressable
        {...getTestID(`calendarPicker_day_${dateString}`)}
        role="button"
        disabled={!isEnabled}
        aria-disabled={!isEnabled}
        aria-selected={!!background}
        aria-pressed={!!background}
        aria-label={formatDate(dateString, '', locale, false, false, true)}
        onPress={press}
        style={styles.cell}
      >
        {background && (
          <View
            style={[
              styles.background,
              backgrounds[background],
              marking.showDisabled && marking.selected && styles.disabledBackground,
            ]}
          />
        )}
        <Text
          style={[
            typography.BodyRegular,
            !isEnabled && !marking.selected && styles.disabled,
            state === 'today' && styles.today,
          ]}
        >
          {day}
        </Text>
        {dots.length > 0 && (
          <View style={styles.dots}>
            {dots.map((color, i) => (
              <View key={i} style={[styles.dot, {backgroundColor: color}]} />
            ))}
          </View>
        )}
      </Pressable>
    )
  },
  (previous, next) =>
    previous.state === next.state &&
    previous.date.dateString === next.date.dateString &&
    !!previous.marking?.selected === !!next.marking?.selected &&
    !!previous.marking?.enabled === !!next.marking?.enabled &&
    !!previous.marking?.showDisabled === !!next.marking?.showDisabled,
)

/** Name of the day's background. Selected days in a row form a band, which is split at the end of a week or month. */
export function backgroundOf(
  day: string,
  {selected}: DayMarking,
  selectedDays: readonly string[] = [],
): keyof typeof backgrounds | null {
  if (!selectedDays.includes(day)) {
    return !selected ? null : selectedDays.length ? 'selectedRangleSingle' : 'selectedSingle'
  }
  const month = monthOf(day)
  const weekday = weekdayOf(day)
  const joinsLeft = weekday !== 0 && day !== firstDayOf(month) && selectedDays.includes(shiftDay(day, -1))
  const joinsRight =
    weekday !== 6 && Number(day.slice(8)) !== lengthOf(month) && selectedDays.includes(shiftDay(day, 1))
  if (joinsLeft) return joinsRight ? 'selectedRangeCenterBackground' : 'selectedRangeEndBackground'
  return joinsRight ? 'selectedRangeStartBackground' : 'selectedRangleSingle'
}

const round = daySize / 2
const left: ViewStyle = {borderTopLeftRadius: round, borderBottomLeftRadius: round}
const right: ViewStyle = {borderTopRightRadius: round, borderBottomRightRadius: round}
const backgrounds = StyleSheet.create({
  selectedSingle: {borderRadius: round, borderWidth: 1, borderColor: appColors[20]},
  selectedRangleSingle: {borderRadius: round},
  // Slightly wider than the cell; otherwise thin lines would show between the days of a band.
  selectedRangeStartBackground: {...left, width: daySize + 0.5},
  selectedRangeCenterBackground: {width: daySize + 0.5},
  selectedRangeEndBackground: right,
})

const styles = StyleSheet.create({
  cell: {width: daySize, height: daySize, alignItems: 'center', justifyContent: 'center'},
  background: {position: 'absolute', top: 0, left: 0, width: daySize, height: daySize, backgroundColor: appColors[5]},
  disabledBackground: {backgroundColor: colorTokens.grey5, borderColor: colorTokens.grey10},
  disabled: {color: colorTokens.grey},
  today: {color: appColors.main},
  dots: {
    position: 'absolute',
    bottom: 3,
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    columnGap: 2,
  },
  dot: {width: 6, height: 6, borderRadius: 3},
})
