import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {IconButton} from '../buttons/IconButton'
import {Touchable} from '../buttons/Touchable'
import {formatDate} from '../texts/format'
import {LeftSVGIcon, RightSVGIcon} from '../icons'
import {colorTokens, typography} from '../tokens'
import {useDisplayLocale} from '../useDisplayLocale'

interface HeaderProps {
  /** First day of the visible month. */
  date: string
  disablePrevMonth?: boolean
  disableNextMonth?: boolean
  noCloseButton?: boolean
  hideLeftColumn?: boolean
  onClosedPress?: () => void
  onPrevPress: () => void
  onNextPress: () => void
}

export const Header = memo(function Header({
  date,
  disablePrevMonth = false,
  disableNextMonth = false,
  noCloseButton = false,
  hideLeftColumn = false,
  onClosedPress,
  onPrevPress,
  onNextPress,
}: HeaderProps) {
  const locale = useDisplayLocale()
  const isChinese = locale.includes('zh')
  return (
    <View style={styles.header}>
      {!hideLeftColumn && (
        <View style={styles.side}>
          {!noCloseButton && (
            <IconButton
              icon="close"
              size={20}
              color="white"
              iconColor="black"
              noShadow
              onPress={onClosedPress}
              testID="calendarPicker_closeBtn"
            />
          )}
        </View>
      )}
      <Text style={[styles.title, hideLeftColumn && styles.titleLeft]} aria-live="polite">
        {formatDate(date, locale.startsWith('en') ? 'MMMM yyyy' : 'MMM yyyy', locale, false, false, true)}
      </Text>
      <View style={[styles.side, styles.arrows]}>
        <Touchable
          testID="calendarPicker_prevMonth"
          aria-label={isChinese ? '上個月' : 'Previous month'}
          hitSlop={hitSlops.previous}
          disabled={disablePrevMonth}
          onPress={onPrevPress}
        >
          <LeftSVGIcon width={20} height={20} color={disablePrevMonth ? colorTokens.grey : colorTokens.black} />
        </Touchable>
        <Touchable
          testID="calendarPicker_nextMonth"
          aria-label={isChinese ? '下個月' : 'Next month'}
          hitSlop={hitSlops.next}
          disabled={disableNextMonth}
          onPress={onNextPress}
        >
          <RightSVGIcon width={20} height={20} color={disableNextMonth ? colorTokens.grey : colorTokens.black} />
        </Touchable>
      </View>
    </View>
  )
})

/** Touch areas of the two arrows. Each gets half of the gap between them. */
const hitSlops = {
  previous: {top: 12, bottom: 12, left: 16, right: 8},
  next: {top: 12, bottom: 12, left: 8, right: 16},
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', padding: 16},
  side: {flex: 1},
  title: {...typography.Large, flex: 3, textAlign: 'center'},
  titleLeft: {textAlign: 'left'},
  arrows: {flexDirection: 'row', justifyContent: 'flex-end', columnGap: 16},
})
