import {type ReactNode, memo, useEffect, useLayoutEffect, useMemo, useRef, useState} from 'react'
import {Animated, Easing, type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, Text, View} from 'react-native'
import {clock} from '@/platform/clock'
import {CalendarContext, type DateRecord, Day, type DayMarking, type ForcedDate, daySize} from './CalendarDay'
import {Divider} from './Divider'
import {IconButton} from './IconButton'
import {SheetBottom} from './SheetBottom'
import {Touchable} from './Touchable'
import {firstDayOf, lengthOf, monthOf, weekdayOf, weeksOf} from './calendarDates'
import {formatDate} from './format'
import {LeftSVGIcon, RightSVGIcon} from './icons'
import {useTrailing} from './kit/useTrailing'
import {WIDTH, colorTokens, dimensions, typography} from './tokens'
import {useDisplayLocale} from './useDisplayLocale'

interface CalendarPickerProps {
  /** Stands in the screen instead of a sheet. */
  noModal?: boolean
  visible?: boolean
  onPickerClose?: () => void
  onDateChange?: (date: string) => void
  /** Days are "yyyy-MM-dd". */
  currentDate?: string
  initialDate?: string
  enableDates?: readonly string[]
  /** With both bounds every day between them may be picked. */
  minDate?: string | Date
  maxDate?: string | Date
  /** Drawn as runs of days. */
  selectedDays?: readonly string[]
  forceSelectDates?: readonly ForcedDate[]
  /** Beside forced dates: shows the picked one as well. */
  focused?: boolean
  dayDots?: Record<string, string[]>
  futureScrollRange?: number
  allowedPassScrollRange?: number
  onVisibleMonthsChange?: (months: Array<{dateString: string}>) => void
  footerComponent?: ReactNode
  hideFooterSection?: boolean
  noCloseButton?: boolean
  hideLeftColumn?: boolean
}

const weekHeight = daySize + 2
const pageWidth = WIDTH - 32
const weekdays = {en: ['S', 'M', 'T', 'W', 'T', 'F', 'S'], zh: ['日', '一', '二', '三', '四', '五', '六']}
const noDates: readonly string[] = []
const noDots = {}

const dayText = (date?: string | Date): string => date ? formatDate(date, 'yyyy-MM-dd') : ''
const today = () => dayText(new Date(clock.now()))
const heightOf = (month: number) => weeksOf(month) * weekHeight + 16

/** Height of the weeks and weekday names of a month ("yyyy-MM"). */
export const getCalendarContainerHeight = (month: string): number => heightOf(monthOf(month))

export function getMarkedDates(
  enableDates: readonly string[], selectedDate: string, forceSelectDates: readonly ForcedDate[] = [], focused = false,
): Record<string, DayMarking> {
  const forced = new Map(forceSelectDates.map(item => [item.date, item]))
  const marked: Record<string, DayMarking> = {}
  for (const date of enableDates) {
    const force = forced.get(date)
    marked[date] = {enabled: true, selected: !!force, showDisabled: !!force?.disabled}
  }
  if (selectedDate && (!forced.size || focused || forced.has(selectedDate))) {
    marked[selectedDate] = {...marked[selectedDate], selected: true}
  }
  return marked
}

export function CalendarPicker(props: CalendarPickerProps) {
  const {noModal = false, visible = false, onPickerClose, onDateChange, currentDate, forceSelectDates} = props
  const [selected, setSelected] = useState(currentDate ?? '')
  const [given, setGiven] = useState({currentDate, hasForced: !!forceSelectDates?.length})
  const hasForced = !!forceSelectDates?.length
  if (given.currentDate !== currentDate || given.hasForced !== hasForced) {
    setGiven({currentDate, hasForced})
    if (given.currentDate !== currentDate && currentDate) setSelected(currentDate)
    else if (given.hasForced && !hasForced) setSelected('')
  }

  const wasVisible = useRef(visible)
  useEffect(() => {
    if (wasVisible.current && !visible && selected && selected !== currentDate) onDateChange?.(selected)
    wasVisible.current = visible
  }, [visible, selected, currentDate, onDateChange])

  const pick = ({dateString}: Partial<DateRecord>) => {
    if (!dateString || !onDateChange) return
    setSelected(dateString)
    if (!noModal) onPickerClose?.()
    // The sheet is on its way out before the host goes on.
    clock.after(150, () => onDateChange(dateString))
  }

  const calendar = <MonthPager {...props} selected={selected} onPick={pick} />
  return noModal
    ? calendar
    : <SheetBottom hideHeader visible={visible} onBackdropPress={onPickerClose} testID="calendarPicker_sheetbottom">{calendar}</SheetBottom>
}

interface MonthPagerProps extends CalendarPickerProps {
  selected: string
  onPick: (date: DateRecord) => void
}

function MonthPager(props: MonthPagerProps) {
  const {
    selected, onPick, currentDate, selectedDays, forceSelectDates, focused, enableDates = noDates, dayDots = noDots,
    onVisibleMonthsChange, futureScrollRange = 60, footerComponent, hideFooterSection = false,
  } = props
  const locale = useDisplayLocale()
  const minDate = dayText(props.minDate)
  const maxDate = dayText(props.maxDate)
  const [openedOn] = useState(() => monthOf((!selectedDays && dayText(currentDate)) || dayText(props.initialDate) || today()))
  const first = openedOn - (props.allowedPassScrollRange || Math.max(0, openedOn - monthOf(minDate || today())))
  const reach = currentDate && maxDate ? Math.max(0, monthOf(maxDate) - monthOf(dayText(currentDate))) : 0
  const last = openedOn + (futureScrollRange || reach)

  const [month, setMonth] = useState(openedOn)
  const [height] = useState(() => new Animated.Value(heightOf(openedOn)))
  // Fixed: a phone would jump to a changed one in the middle of a swipe.
  const [startOffset] = useState(() => ({x: (openedOn - first) * pageWidth, y: 0}))
  const list = useRef<ScrollView>(null)
  const scrollTo = (target: number, animated: boolean) => list.current?.scrollTo({x: (target - first) * pageWidth, animated})
  const jumpToMonth = () => scrollTo(month, false)
  const jump = useRef(jumpToMonth)
  useLayoutEffect(() => { jump.current = jumpToMonth })
  useLayoutEffect(() => jump.current(), [first])

  const settle = useTrailing((shown: number) => {
    Animated.timing(height, {toValue: heightOf(shown), duration: 100, easing: Easing.linear, useNativeDriver: false}).start()
    onVisibleMonthsChange?.([{dateString: firstDayOf(shown)}])
  }, 100)
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const shown = Math.min(last, Math.max(first, first + Math.round(nativeEvent.contentOffset.x / pageWidth)))
    if (shown === month) return
    setMonth(shown)
    settle(shown)
  }
  // A burst of presses turns one page.
  const turn = useTrailing((step: 1 | -1) => scrollTo(Math.min(last, Math.max(first, month + step)), true), 200)

  const thisDay = today()
  const marked = getMarkedDates(enableDates, selected, forceSelectDates, focused)
  const shared = useMemo(
    () => ({dayDots, selectedDays, minDate, maxDate, forceSelectDates}),
    [dayDots, selectedDays, minDate, maxDate, forceSelectDates])
  const pages = Array.from({length: last - first + 1}, (_, i) => first + i)

  return (
    <View>
      <Header date={firstDayOf(month)} noCloseButton={props.noCloseButton} hideLeftColumn={props.hideLeftColumn}
        disablePrevMonth={minDate ? firstDayOf(month) <= minDate : month <= monthOf(thisDay)}
        disableNextMonth={!!maxDate && month >= monthOf(maxDate)}
        onClosedPress={props.onPickerClose} onPrevPress={() => turn(-1)} onNextPress={() => turn(1)} />
      <Animated.View style={[styles.area, {height}]}>
        <View style={styles.weekdays}>
          {weekdays[locale.includes('zh') ? 'zh' : 'en'].map((name, i) => <Text key={i} style={styles.weekday}>{name}</Text>)}
        </View>
        <CalendarContext value={shared}>
          <ScrollView ref={list} horizontal pagingEnabled showsHorizontalScrollIndicator={false} scrollEventThrottle={16}
            contentOffset={startOffset} onContentSizeChange={() => jump.current()} onScroll={onScroll}>
            {pages.map(page => (
              <View key={page} style={styles.page}>
                {/* Only what is in sight or next to it is drawn. */}
                {Math.abs(page - month) <= 1 && <Month month={page} marked={marked} today={thisDay} onPick={onPick} />}
              </View>
            ))}
          </ScrollView>
        </CalendarContext>
      </Animated.View>
      {!hideFooterSection && (
        <View style={styles.footer}>
          {footerComponent ? <><Divider style={styles.divider} />{footerComponent}</> : null}
        </View>
      )}
    </View>
  )
}

interface MonthProps {
  month: number
  marked: Record<string, DayMarking>
  today: string
  onPick: (date: DateRecord) => void
}

function Month({month, marked, today: thisDay, onPick}: MonthProps) {
  const firstDay = firstDayOf(month)
  // Cells keep their press action while they are not drawn again, so it must find the newest one.
  const latest = useRef(onPick)
  useLayoutEffect(() => { latest.current = onPick })
  const [press] = useState(() => (date: DateRecord) => latest.current(date))
  return (
    <View style={styles.month}>
      {Array.from({length: lengthOf(month)}, (_, i) => {
        const dateString = firstDay.slice(0, 8) + String(i + 1).padStart(2, '0')
        return (
          <View key={dateString} style={[styles.day, i === 0 && {marginLeft: weekdayOf(firstDay) * daySize}]}>
            <Day date={{dateString, day: i + 1}} state={dateString === thisDay ? 'today' : ''} marking={marked[dateString]} onPress={press} />
          </View>
        )
      })}
    </View>
  )
}

interface HeaderProps {
  /** First day of the month in sight. */
  date: string
  disablePrevMonth?: boolean
  disableNextMonth?: boolean
  noCloseButton?: boolean
  hideLeftColumn?: boolean
  onClosedPress?: () => void
  onPrevPress: () => void
  onNextPress: () => void
}

const Header = memo(function Header({
  date, disablePrevMonth = false, disableNextMonth = false, noCloseButton = false, hideLeftColumn = false,
  onClosedPress, onPrevPress, onNextPress,
}: HeaderProps) {
  const locale = useDisplayLocale()
  const isChinese = locale.includes('zh')
  return (
    <View style={styles.header}>
      {!hideLeftColumn && (
        <View style={styles.side}>
          {!noCloseButton && (
            <IconButton icon="close" size={20} color="white" iconColor="black" noShadow onPress={onClosedPress} testID="calendarPicker_closeBtn" />
          )}
        </View>
      )}
      <Text style={[styles.title, hideLeftColumn && styles.titleLeft]} aria-live="polite">
        {formatDate(date, locale.startsWith('en') ? 'MMMM yyyy' : 'MMM yyyy', locale, false, false, true)}
      </Text>
      <View style={[styles.side, styles.arrows]}>
        <Touchable testID="calendarPicker_prevMonth" aria-label={isChinese ? '上個月' : 'Previous month'} hitSlop={8}
          disabled={disablePrevMonth} onPress={onPrevPress}>
          <LeftSVGIcon width={20} height={20} color={disablePrevMonth ? colorTokens.grey : colorTokens.black} />
        </Touchable>
        <Touchable testID="calendarPicker_nextMonth" aria-label={isChinese ? '下個月' : 'Next month'} hitSlop={8}
          disabled={disableNextMonth} onPress={onNextPress}>
          <RightSVGIcon width={20} height={20} color={disableNextMonth ? colorTokens.grey : colorTokens.black} />
        </Touchable>
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', padding: 16},
  side: {flex: 1},
  title: {...typography.Large, flex: 3, textAlign: 'center'},
  titleLeft: {textAlign: 'left'},
  arrows: {flexDirection: 'row', justifyContent: 'flex-end', columnGap: 16},
  area: {marginHorizontal: 16, overflow: 'hidden'},
  weekdays: {flexDirection: 'row', height: 16},
  weekday: {...typography.Tiny, width: daySize, textAlign: 'center', color: colorTokens.grey},
  page: {width: pageWidth},
  month: {flexDirection: 'row', flexWrap: 'wrap'},
  day: {paddingTop: 2},
  footer: {paddingBottom: dimensions.safeAreaBottom || 16},
  divider: {marginTop: 16},
})
