import {memo} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {CheckCircleSVGIcon, TickSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {NumberBadge} from '@/core'
import {AnonymousTag} from '../../components/AnonymousTag'
import {checkIsAnonymousUser} from '../../conversation/messageModel'
import type {Conversation} from '../requests'
import {conversationListMessages} from '../texts'
import {timeLabel} from '../timeLabel'
import {Portrait} from './Portrait'

interface ListItemProps {
  conversation: Conversation
  locale: string
  onPress: (conversation: Conversation) => void
}

export const ListItem = memo(function ListItem({conversation, locale, onPress}: ListItemProps) {
  const {partnerId, partnerName, partnerLogoUrl, categoryLabel, lastMessage, lastMessageSendDate} = conversation
  return (
    <Touchable onPress={() => onPress(conversation)} style={styles.row}>
      <View style={styles.portrait}>
        <Portrait src={partnerLogoUrl} size={58} />
        {checkIsAnonymousUser(partnerId) && (
          <View style={styles.guest}>
            <AnonymousTag />
          </View>
        )}
      </View>
      <View style={styles.content}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {partnerName}
          </Text>
          <Text style={styles.time}>{timeLabel(lastMessageSendDate, locale)}</Text>
        </View>
        {categoryLabel ? (
          <Text numberOfLines={1} style={styles.category}>
            {categoryLabel}
          </Text>
        ) : null}
        {lastMessage ? <LastMessage {...conversation} lastMessage={lastMessage} /> : null}
      </View>
    </Touchable>
  )
})

/** A new price arrives as a message that consists of JSON, which is not shown. */
const isPriceMessage = (text: string) => text.includes('"priceUnit"') || text.includes('"priceType"')

function LastMessage({lastMessage, lastMessageViewed, unreadCount = 0}: Conversation & {lastMessage: string}) {
  return (
    <View style={styles.line}>
      {unreadCount === 0 &&
        (lastMessageViewed ? (
          <CheckCircleSVGIcon width={14} height={14} color={appColors.main} />
        ) : (
          <TickSVGIcon width={14} height={14} color={colorTokens.grey} />
        ))}
      <Text numberOfLines={1} style={[styles.message, unreadCount > 0 && styles.unread]}>
        {isPriceMessage(lastMessage) ? <FormattedMessage {...conversationListMessages.quoteUpdated} /> : lastMessage}
      </Text>
      {unreadCount > 0 && <NumberBadge value={unreadCount > 99 ? '99+' : unreadCount} size={18} />}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16, paddingVertical: 10},
  portrait: {alignItems: 'center'},
  guest: {position: 'absolute', bottom: -4},
  content: {flex: 1, rowGap: 2},
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 6},
  name: {...typography.BodyTitle, flex: 1},
  time: {...typography.Tiny, fontWeight: '400', color: colorTokens.grey50},
  category: {...typography.SmallLight, color: colorTokens.grey50},
  message: {...typography.SmallLight, flex: 1, color: colorTokens.grey50},
  unread: {fontWeight: '500', color: colorTokens.black},
})
