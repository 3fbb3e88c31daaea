import {StyleSheet, Text, View} from 'react-native'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import type {QuoteChatMessage} from '../messages'
import {RateReminder} from './RateReminder'

/** Messages below which the pro can ask the customer for a review. */
const STATUSES_WITH_REMINDER = ['HIRED', 'INVITE_RATE']

/** A message from the marketplace itself. */
export function SystemMessage({message: {status, message}}: {message: QuoteChatMessage}) {
  if (!status) return null
  return (
    <View style={styles.box}>
      <Text selectable style={styles.text}>
        {message}
      </Text>
      {STATUSES_WITH_REMINDER.includes(status) && <RateReminder />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    alignItems: 'center',
    maxWidth: '80%',
    marginTop: 12,
    marginBottom: 4,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: appColors[5],
  },
  text: {...typography.Tiny, color: colorTokens.grey50, textAlign: 'center'},
})
