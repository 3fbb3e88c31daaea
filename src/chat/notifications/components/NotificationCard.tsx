import {memo} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {isSameDay, isToday, subDay} from '@/Component/texts/dateUtils'
import {formatDay, formatTime} from '@/Component/texts/format'
import {PlatformTouchable} from '@/Component/buttons/PlatformTouchable'
import {colorsV1, colorTokens, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import type {NotificationItem} from '../requests'
import {CoverPicture} from './CoverPicture'

interface NotificationCardProps {
  notification: NotificationItem
  isUnread: boolean
  locale: string
  onPress: (notification: NotificationItem, isUnread: boolean) => void
}

export const NotificationCard = memo(function NotificationCard(props: NotificationCardProps) {
  const {notification, isUnread, locale, onPress} = props
  const {subject, contentAbbr, fromName, created, coverImageUrl} = notification
  return (
    <PlatformTouchable isWithoutFeedback onPress={() => onPress(notification, isUnread)} style={styles.card}>
      {coverImageUrl ? <CoverPicture address={coverImageUrl} /> : null}
      <View style={styles.row}>
        <View style={styles.content}>
          <View style={styles.titleRow}>
            {isUnread && <UnreadDot />}
            <Text numberOfLines={2} style={styles.title}>
              {subject}
            </Text>
          </View>
          {contentAbbr ? (
            <Text numberOfLines={2} style={styles.summary}>
              {fromName ? `${fromName}: ` : ''}
              {contentAbbr}
            </Text>
          ) : null}
        </View>
        <View style={styles.when}>
          <Text style={styles.time}>
            <Day date={created} locale={locale} />
          </Text>
          {isToday(created) && <Text style={styles.time}>{formatTime(created)}</Text>}
        </View>
      </View>
    </PlatformTouchable>
  )
})

const UnreadDot = () => (
  <View style={styles.dotSpace}>
    <View style={styles.dot} testID="unread" />
  </View>
)

function Day({date, locale}: {date: string; locale: string}) {
  if (isToday(date)) return <FormattedMessage id="notification.todaySection" defaultMessage="今天" />
  if (isSameDay(date, subDay(new Date(clock.now()), 1))) {
    return <FormattedMessage id="notification.yesterdaySection" defaultMessage="昨天" />
  }
  return formatDay(date, locale)
}

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
    backgroundColor: colorTokens.white,
  },
  row: {flexDirection: 'row', columnGap: 12},
  content: {flex: 1, rowGap: 4},
  titleRow: {flexDirection: 'row'},
  title: {...typography.BodyRegular, flex: 1},
  summary: {...typography.SmallLight, color: colorTokens.grey50},
  when: {alignItems: 'flex-end'},
  time: {...typography.Tiny, fontWeight: '400', lineHeight: 22, color: colorTokens.grey50},
  dotSpace: {width: 16, height: 22, justifyContent: 'center'},
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: colorsV1.secondaryConsumerColor},
})
