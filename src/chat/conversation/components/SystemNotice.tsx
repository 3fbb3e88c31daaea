import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'
import {conversationListMessages} from '../../message-centre/texts'
import type {ConversationRow} from '../rows'

export const quoteUpdated = <FormattedMessage {...conversationListMessages.quoteUpdated} />

/** A message from the marketplace itself, such as "the quote was updated". */
export const SystemNotice = ({row: {message, gapBelow}}: {row: ConversationRow}) => (
  <View style={[noticeStyles.card, {marginBottom: gapBelow}]}>
    <Text style={noticeStyles.text}>{message.isQuotePrice ? quoteUpdated : message.text}</Text>
  </View>
)

export const noticeStyles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    maxWidth: '80%',
    marginBottom: 4,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: colorTokens.white,
    boxShadow: '0 1px 4px rgba(19, 37, 72, 0.15)',
  },
  text: {...typography.Tiny, color: colorTokens.grey, textAlign: 'center'},
})
