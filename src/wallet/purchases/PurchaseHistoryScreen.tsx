import {useCallback, useEffect, useLayoutEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {FlashList} from '@/Component/lists/FlashList'
import {appColors, colorTokens} from '@/Component/tokens'
import {fetchPaymentHistory, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import type {PurchaseRecord} from '../credits/requests'
import {selectPayment} from '../credits/slice'
import {PurchaseHistoryItem} from './PurchaseHistoryItem'

/** The pro's purchases, with the status of each payment. */
export function PurchaseHistory({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {paymentHistory, fetchingPaymentHistory} = useAppSelector(selectPayment)
  const load = useCallback(() => void dispatch(fetchPaymentHistory()), [dispatch])

  const title = formatMessage({id: 'wallet.purchaseHistory.header', defaultMessage: '購買記錄'})
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title])
  useEffect(() => clock.afterInteractions(load), [load])

  return (
    <View style={styles.screen}>
      <FlashList
        data={paymentHistory}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        refreshControl={<PullToRefresh refreshing={fetchingPaymentHistory} onRefresh={load} color={appColors.main} />}
      />
    </View>
  )
}

const renderItem = ({item}: {item: PurchaseRecord}) => <PurchaseHistoryItem item={item} />
const keyExtractor = ({id}: PurchaseRecord) => id

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
