import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {useMutationWithError} from '@/core'
import {showAlert} from '@/platform/alert'
import type {QuoteChatMessage} from '../messages'
import {inviteToRate} from '../requests'

/** Only then is there something to rate. */
const RATED_STATUSES = ['HIRED', 'INVITE_RATE']

/** A line of the marketplace itself. */
export function SystemMessage({message: {status, message}, quoteId}: {message: QuoteChatMessage; quoteId: string}) {
  if (!status) return null
  return (
    <View style={styles.box}>
      <Text selectable style={styles.text}>{message}</Text>
      {RATED_STATUSES.includes(status) && <RateReminder quoteId={quoteId} />}
    </View>
  )
}

function RateReminder({quoteId}: {quoteId: string}) {
  const {formatMessage} = useIntl()
  const {mutate, isLoading} = useMutationWithError(() => inviteToRate(quoteId), {
    onSuccess: () =>
      showAlert('', formatMessage({id: 'quote.quoteView.chat.systemMessage.rateReminder.success', defaultMessage: '已發送'})),
    onError: ({errorMessage}) => showAlert('', errorMessage),
  }, true)
  return (
    <Touchable disabled={isLoading} onPress={() => mutate()} style={styles.button}>
      <Text style={[styles.link, isLoading && styles.busy]}>
        <FormattedMessage id="quote.quoteView.chat.systemMessage.rateReminder" defaultMessage="提醒評價" />
      </Text>
    </Touchable>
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
  button: {minHeight: 40, justifyContent: 'center', paddingHorizontal: 16, marginBottom: -8},
  link: {...typography.Small, color: appColors[20], textDecorationLine: 'underline'},
  busy: {opacity: 0.5},
})
