import {useLayoutEffect} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {formatDate} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {getLocale} from '@/intl'
import type {CoinTransaction} from '../balance/requests'

/** Details of one credit transaction. */
export function TransactionDetail({navigation, route}: ScreenProps<{transaction?: CoinTransaction}>) {
  const {formatMessage} = useIntl()
  const locale = useAppSelector(getLocale)
  const title = formatMessage({id: 'wallet.transactionDetail.header', defaultMessage: '交易記錄'})
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title])

  const {comment, credit, transDate, transId} = route.params?.transaction ?? {}
  return (
    <View style={styles.screen}>
      <Text style={typography.BodyBold}>{comment}</Text>
      <Text style={typography.Title2}>{credit}</Text>
      <Text style={styles.small}>{formatDate(transDate, locale.includes('zh') ? 'd日 M月 yyyy' : 'do Mo yyyy')}</Text>
      <Text selectable style={styles.small}>
        {transId}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, padding: 16, rowGap: 8, backgroundColor: colorTokens.white},
  small: {...typography.BodyLight, color: colorTokens.grey50},
})
