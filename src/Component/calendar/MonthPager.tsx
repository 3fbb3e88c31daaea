import {type ReactNode, useEffectEvent, useLayoutEffect, useMemo, useRef, useState} from 'react'
import {
  Animated,
  Easing,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native'
import {clock} from '@/platform/clock'
import {Divider} from '../lists/Divider'
import {formatDate} from '../texts/format'
import {useDebouncedCallback} from '../layout/useDebouncedCallback'
import {WIDTH, colorTokens, dimensions, typography} from '../tokens'
import {useDisplayLocale} from '../useDisplayLocale'
import {CalendarContext, type DateRecord, type ForcedDate, daySize} from './Day'
import {Header} from './Header'
import {Month} from './Month'
import {firstDayOf, monthOf, weeksOf} from './dates'
import {getMarkedDates} from './marking'

export interface CalendarSettings {
  onPickerClose?: () => void
  /** Days are "yyyy-MM-dd". */
  currentDate?: string
  initialDate?: string
  enableDates?: readonly string[]
  /** With both bounds every day between them may be picked. */
  minDate?: string | Date
  maxDate?: string | Date
  /** Consecutive days are shown as one band. */
  selectedDays?: readonly string[]
  forceSelectDates?: readonly ForcedDate[]
  /** With `forceSelectDates`: highlights the picked day even if it is not one of them. */
  focused?: boolean
  dayDots?: Record<string, string[]>
  /** How many months the pro can page forward. With 0, up to `maxDate` if there is a `currentDate`. */
  futureScrollRange?: number
  /** How many months the pro can page back. By default, as far as `minDate` or the current month. */
  allowedPassScrollRange?: number
  onVisibleMonthsChange?: (months: Array<{dateString: string}>) => void
  footerComponent?: ReactNode
  hideFooterSection?: boolean
  noCloseButton?: boolean
  hideLeftColumn?: boolean
}
interface MonthPagerProps extends CalendarSettings {
  selected: string
  onPick: (date: DateRecord) => void
}

const pageWidth = WIDTH - 32
const weekdays = {en: ['S', 'M', 'T', 'W', 'T', 'F', 'S'], zh: ['日', '一', '二', '三', '四', '五', '六']}
const noDates: readonly string[] = []
const noDots = {}

const dayText = (date?: string | Date): string => (date ? formatDate(date, 'yyyy-MM-dd') : '')
const getToday = () => dayText(new Date(clock.now()))
const heightOf = (month: number) => weeksOf(month) * (daySize + 2) + 16

/** Height of the weeks and weekday names of a month ("yyyy-MM"). */
export const getCalendarContainerHeight = (month: string): number => heightOf(monthOf(month))

/** The months side by side, one page each, under their header. */
export function MonthPager(props: MonthPagerProps) {
  const {
    selected,
    onPick,
    currentDate,
    selectedDays,
    forceSelectDates,
    focused,
    enableDates = noDates,
    dayDots = noDots,
    onVisibleMonthsChange,
    futureScrollRange = 60,
    footerComponent,
    hideFooterSection = false,
  } = props
  const locale = useDisplayLocale()
  const minDate = dayText(props.minDate)
  const maxDate = dayText(props.maxDate)
  const today = getToday()
  const [initialMonth] = useState(() =>
    monthOf((!selectedDays && dayText(currentDate)) || dayText(props.initialDate) || today),
  )
  // Months beyond the bounds have no day that can be picked, so they are left out.
  const earliest = minDate ? monthOf(minDate) : props.allowedPassScrollRange ? -Infinity : monthOf(today)
  const latest = maxDate ? monthOf(maxDate) : Infinity
  const futureRange = futureScrollRange || (currentDate && maxDate ? Infinity : 0)
  const firstMonth = Math.min(
    initialMonth,
    Math.max(earliest, initialMonth - (props.allowedPassScrollRange || Infinity)),
  )
  const lastMonth = Math.max(initialMonth, Math.min(latest, initialMonth + futureRange))
  const inRange = (target: number) => Math.min(lastMonth, Math.max(firstMonth, target))

  /** The visible month. It changes while the pro scrolls. */
  const [month, setMonth] = useState(initialMonth)
  /** The month at which the scrolling last stopped, and the one to which an arrow button is scrolling. */
  const [scroll, setScroll] = useState<{stoppedAt: number; target?: number}>({stoppedAt: initialMonth})
  const [height] = useState(() => new Animated.Value(heightOf(initialMonth)))
  // Never changes: a phone would jump to a new `contentOffset` in the middle of a swipe.
  const [startOffset] = useState(() => ({x: (initialMonth - firstMonth) * pageWidth, y: 0}))
  const scrollView = useRef<ScrollView>(null)
  const scrollTo = (target: number, animated: boolean) =>
    scrollView.current?.scrollTo({x: (target - firstMonth) * pageWidth, animated})
  const jumpToMonth = () => scrollTo(month, false)
  const onFirstMonthChange = useEffectEvent(jumpToMonth)
  useLayoutEffect(() => onFirstMonthChange(), [firstMonth])
  const animateTo = useEffectEvent((target: number) => scrollTo(target, true))
  useLayoutEffect(() => {
    if (scroll.target !== undefined) animateTo(scroll.target)
  }, [scroll])

  const afterMonthChange = useDebouncedCallback((newMonth: number) => {
    Animated.timing(height, {
      toValue: heightOf(newMonth),
      duration: 100,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start()
    onVisibleMonthsChange?.([{dateString: firstDayOf(newMonth)}])
  }, 100)
  // Scrolling counts as finished after 600 ms without an event, because a slow phone may send none for a while in the
  // middle of a swipe. A new touch ends the wait.
  const onScrollEnd = useDebouncedCallback(() => setScroll({stoppedAt: month}), 600)
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    onScrollEnd()
    const newMonth = inRange(firstMonth + Math.round(nativeEvent.contentOffset.x / pageWidth))
    if (newMonth === month) return
    setMonth(newMonth)
    afterMonthChange(newMonth)
  }
  // A burst of presses turns one page.
  const turnPage = useDebouncedCallback(
    (step: 1 | -1) => setScroll({stoppedAt: month, target: inRange(month + step)}),
    200,
  )

  const marked = getMarkedDates(enableDates, selected, forceSelectDates, focused)
  const shared = useMemo(
    () => ({dayDots, selectedDays, minDate, maxDate, forceSelectDates}),
    [dayDots, selectedDays, minDate, maxDate, forceSelectDates],
  )
  // Only the visible month and its neighbours are rendered. With more of them, a quick swipe in a browser would run
  // past the next month.
  const pages = [scroll.stoppedAt - 1, scroll.stoppedAt, scroll.stoppedAt + 1].filter(page => page === inRange(page))
  const spaceForOtherPages = {
    paddingLeft: (Math.min(...pages) - firstMonth) * pageWidth,
    paddingRight: (lastMonth - Math.max(...pages)) * pageWidth,
  }

  return (
    <View>
      <Header
        date={firstDayOf(month)}
        noCloseButton={props.noCloseButton}
        hideLeftColumn={props.hideLeftColumn}
        disablePrevMonth={minDate ? firstDayOf(month) <= minDate : month <= monthOf(today)}
        disableNextMonth={!!maxDate && month >= monthOf(maxDate)}
        onClosedPress={props.onPickerClose}
        onPrevPress={() => turnPage(-1)}
        onNextPress={() => turnPage(1)}
      />
      <Animated.View style={[styles.area, {height}]}>
        <View style={styles.weekdays}>
          {weekdays[locale.includes('zh') ? 'zh' : 'en'].map((name, i) => (
            <Text key={i} style={styles.weekday}>
              {name}
            </Text>
          ))}
        </View>
        <CalendarContext value={shared}>
          <ScrollView
            ref={scrollView}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={16}
            contentOffset={startOffset}
            onContentSizeChange={jumpToMonth}
            onScroll={onScroll}
            onTouchStart={() => setScroll({stoppedAt: month})}
            style={styles.months}
            contentContainerStyle={spaceForOtherPages}
          >
            {pages.map(page => (
              <View key={page} style={styles.page} aria-hidden={page !== month}>
                <Month month={page} marked={marked} today={today} onPick={onPick} />
              </View>
            ))}
          </ScrollView>
        </CalendarContext>
      </Animated.View>
      {!hideFooterSection && (
        <View style={styles.footer}>
          {footerComponent ? (
            <>
              <Divider style={styles.divider} />
              {footerComponent}
            </>
          ) : null}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  area: {marginHorizontal: 16, overflow: 'hidden'},
  weekdays: {flexDirection: 'row', height: 16},
  weekday: {...typography.Tiny, width: daySize, textAlign: 'center', color: colorTokens.grey},
  // As high as the longest month: a change of height would interrupt the swipe that caused it.
  months: {flexGrow: 0, flexShrink: 0, height: 6 * (daySize + 2)},
  page: {width: pageWidth},
  footer: {paddingBottom: dimensions.safeAreaBottom || 16},
  divider: {marginTop: 16},
})
