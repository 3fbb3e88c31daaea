import {useRef, useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {PencilSVGIcon, RightSVGIcon} from '@/Component/icons'
import {formatDate, formatDayOfWeek} from '@/Component/texts/format'
import {appColors, colorTokens, gradientColor, typography, WIDTH} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {Gradient} from '@/platform/gradient'
import {OwnText} from '../ownTexts'

const MAX_DAYS = 7
/** Space to the left of a day that was scrolled to. */
const SCROLL_MARGIN = 20

interface DateSelectionProps {
  /** Days that can be booked. */
  enableDates: readonly string[]
  selectedDate: string
  onSelected: (date: string) => void
  openCalendar: () => void
}

/** The next days that can be booked; all others are in the calendar. */
export function DateSelection({enableDates, selectedDate, onSelected, openCalendar}: DateSelectionProps) {
  const locale = useDisplayLocale()
  const commonLabel = useCommonLabel()
  const strip = useRef<ScrollView>(null)
  const dayOffsets = useRef<number[]>([])
  const scrollOffset = useRef(0)
  const [isAtEnd, setIsAtEnd] = useState(false)
  const dates = enableDates.slice(0, MAX_DAYS)
  const isCustom = selectedDate !== '' && !dates.includes(selectedDate)

  const scrollTo = (index: number, animated: boolean) =>
    strip.current?.scrollTo({x: Math.max(0, (dayOffsets.current[index] ?? 0) - SCROLL_MARGIN), animated})
  const select = (date: string, index: number) => {
    onSelected(date)
    if (index > 0) scrollTo(index, true)
  }
  const dayTexts = (date: string) =>
    [formatDayOfWeek(date, locale), formatDate(date, null, locale, false, false, false, false, true)] as const
  return (
    <View>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
        scrollEventThrottle={16}
        onContentSizeChange={() => scrollTo(isCustom ? dates.length : dates.indexOf(selectedDate), false)}
        onScroll={({nativeEvent: {contentOffset, layoutMeasurement, contentSize}}) => {
          scrollOffset.current = contentOffset.x
          setIsAtEnd(Math.round(contentOffset.x + layoutMeasurement.width) >= Math.round(contentSize.width))
        }}
      >
        {dates.map((date, index) => {
          const [weekday, day] = dayTexts(date)
          return (
            <DayButton
              key={date}
              top={weekday}
              bottom={day}
              isSelected={date === selectedDate}
              onPress={() => select(date, index)}
              onLayoutX={x => (dayOffsets.current[index] = x)}
              testID={`dateList_option_${index}`}
            />
          )
        })}
        <DayButton
          top={isCustom ? dayTexts(selectedDate)[0] : undefined}
          bottom={isCustom ? dayTexts(selectedDate)[1] : <OwnText id="componentV2.questionForm.customDate" />}
          isSelected={isCustom}
          hasPencil={isCustom}
          onPress={openCalendar}
          onLayoutX={x => (dayOffsets.current[dates.length] = x)}
          testID="dateList_option_custom_btn"
        />
      </ScrollView>
      {dates.length > 3 && !isAtEnd && (
        <Gradient {...gradientColor.whiteFade} angle={90} style={styles.more}>
          <Touchable
            aria-label={commonLabel('next')}
            onPress={() => strip.current?.scrollTo({x: scrollOffset.current + WIDTH - 32, animated: true})}
            style={styles.moreButton}
          >
            <RightSVGIcon width={20} height={20} />
          </Touchable>
        </Gradient>
      )}
    </View>
  )
}

interface DayButtonProps {
  top?: string
  bottom: Displayable
  isSelected: boolean
  hasPencil?: boolean
  onPress: () => void
  onLayoutX: (x: number) => void
  testID: string
}

const DayButton = ({top, bottom, isSelected, hasPencil, onPress, onLayoutX, testID}: DayButtonProps) => (
  <Touchable
    aria-pressed={isSelected}
    aria-selected={isSelected}
    onPress={onPress}
    onLayout={({nativeEvent}) => onLayoutX(nativeEvent.layout.x)}
    testID={testID}
    style={[styles.day, isSelected && styles.selected]}
  >
    {!!top && (
      <View style={styles.weekday}>
        <Text style={typography.SmallLight}>{top}</Text>
        {hasPencil && <PencilSVGIcon width={14} height={14} color={appColors[15]} />}
      </View>
    )}
    <Text style={[typography.BodyBold, isSelected && styles.selectedText]}>{bottom}</Text>
  </Touchable>
)

const styles = StyleSheet.create({
  strip: {paddingHorizontal: 16, columnGap: 8},
  day: {
    minWidth: 88,
    height: 80,
    paddingHorizontal: 12,
    rowGap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 16,
    backgroundColor: colorTokens.white,
  },
  selected: {backgroundColor: appColors[5], borderColor: appColors.main},
  selectedText: {color: appColors[15]},
  weekday: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  more: {position: 'absolute', right: 0, top: 0, height: 80},
  moreButton: {height: 80, width: 80, paddingRight: 12, alignItems: 'flex-end', justifyContent: 'center'},
})
