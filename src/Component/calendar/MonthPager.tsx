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
import {useTrailing} from '../layout/useTrailing'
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
  /** Drawn as runs of days. */
  selectedDays?: readonly string[]
  forceSelectDates?: readonly ForcedDate[]
  /** Beside forced dates: shows the picked one as well. */
  focused?: boolean
  dayDots?: Record<string, string[]>
  /** Months that one can page forward and back. */
  futureScrollRange?: number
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
const today = () => dayText(new Date(clock.now()))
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
  const [openedOn] = useState(() =>
    monthOf((!selectedDays && dayText(currentDate)) || dayText(props.initialDate) || today()),
  )
  // Beyond the bounds lie dead days only.
  const earliest = minDate ? monthOf(minDate) : props.allowedPassScrollRange ? -Infinity : monthOf(today())
  const latest = maxDate ? monthOf(maxDate) : Infinity
  const first = Math.min(openedOn, Math.max(earliest, openedOn - (props.allowedPassScrollRange || Infinity)))
  const last = Math.max(
    openedOn,
    Math.min(latest, openedOn + (futureScrollRange || (currentDate && maxDate ? Infinity : 0))),
  )

  const [month, setMonth] = useState(openedOn)
  // Where the months stood still last, and the one that a press leads to.
  const [rest, setRest] = useState<{at: number; next?: number}>({at: openedOn})
  const [height] = useState(() => new Animated.Value(heightOf(openedOn)))
  // Fixed: a phone would jump to a changed one in the middle of a swipe.
  const [startOffset] = useState(() => ({x: (openedOn - first) * pageWidth, y: 0}))
  const list = useRef<ScrollView>(null)
  const scrollTo = (target: number, animated: boolean) =>
    list.current?.scrollTo({x: (target - first) * pageWidth, animated})
  const jumpToMonth = () => scrollTo(month, false)
  const follow = useEffectEvent(jumpToMonth)
  useLayoutEffect(() => follow(), [first])
  const goOn = useEffectEvent((next: number) => scrollTo(next, true))
  useLayoutEffect(() => {
    if (rest.next !== undefined) goOn(rest.next)
  }, [rest])

  const settle = useTrailing((shown: number) => {
    Animated.timing(height, {
      toValue: heightOf(shown),
      duration: 100,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start()
    onVisibleMonthsChange?.([{dateString: firstDayOf(shown)}])
  }, 100)
  // A finger that comes sooner tells by itself. On a slow phone a swipe tells nothing for a while, and is still on its way.
  const stand = useTrailing(() => setRest({at: month}), 600)
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    stand()
    const shown = Math.min(last, Math.max(first, first + Math.round(nativeEvent.contentOffset.x / pageWidth)))
    if (shown === month) return
    setMonth(shown)
    settle(shown)
  }
  // A burst of presses turns one page.
  const turn = useTrailing(
    (step: 1 | -1) => setRest({at: month, next: Math.min(last, Math.max(first, month + step))}),
    200,
  )

  const thisDay = today()
  const marked = getMarkedDates(enableDates, selected, forceSelectDates, focused)
  const shared = useMemo(
    () => ({dayDots, selectedDays, minDate, maxDate, forceSelectDates}),
    [dayDots, selectedDays, minDate, maxDate, forceSelectDates],
  )
  // Only what is in sight or next to it is there: a browser carries a quick swipe on past the next month, to any that it finds.
  const pages = [rest.at - 1, rest.at, rest.at + 1].filter(page => page >= first && page <= last)
  const room = {
    paddingLeft: (Math.min(...pages) - first) * pageWidth,
    paddingRight: (last - Math.max(...pages)) * pageWidth,
  }

  return (
    <View>
      <Header
        date={firstDayOf(month)}
        noCloseButton={props.noCloseButton}
        hideLeftColumn={props.hideLeftColumn}
        disablePrevMonth={minDate ? firstDayOf(month) <= minDate : month <= monthOf(thisDay)}
        disableNextMonth={!!maxDate && month >= monthOf(maxDate)}
        onClosedPress={props.onPickerClose}
        onPrevPress={() => turn(-1)}
        onNextPress={() => turn(1)}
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
            ref={list}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={16}
            contentOffset={startOffset}
            onContentSizeChange={jumpToMonth}
            onScroll={onScroll}
            onTouchStart={() => setRest({at: month})}
            style={styles.months}
            contentContainerStyle={room}
          >
            {pages.map(page => (
              <View key={page} style={styles.page} aria-hidden={page !== month}>
                <Month month={page} marked={marked} today={thisDay} onPick={onPick} />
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
  // As high as the longest month: a new size would end the swipe that brought it about.
  months: {flexGrow: 0, flexShrink: 0, height: 6 * (daySize + 2)},
  page: {width: pageWidth},
  footer: {paddingBottom: dimensions.safeAreaBottom || 16},
  divider: {marginTop: 16},
})
