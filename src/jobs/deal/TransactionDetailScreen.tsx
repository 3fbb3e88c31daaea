import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {useStableCallback} from '@/Component/hooks'
import {colorTokens} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {hasContent, navigationService, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {CardSkeleton} from '../components/CardSkeleton'
import {NoSearchResult} from '../components/NoSearchResult'
import {clearTransactionDetail, getTransactionDetail} from '../orders/actions'
import type {DealTransaction} from '../orders/requests'
import {selectDealError, selectDealLoading} from '../orders/selectors'
import {selectLocale} from '../selectors'
import {FooterSection} from './FooterSection'
import {TransactionContent} from './TransactionContent'
import {useShownDeal} from './useShownDeal'

type DealRouteParams = {
  id?: DealTransaction['id']
  /** Shows this one redemption instead of the whole order, without the redeem button. */
  usageId?: DealTransaction['id']
  /** Shows the record of the code that was just looked up, which is already in the store. */
  useUsage?: boolean
  /** The code that was looked up; the first press on the redeem button redeems it. */
  redeemCode?: string
  /** Runs after the screen was closed by its button. */
  goBack?: () => void
}

/** One order, or one redemption of it. */
export function TransactionDetailScreen({route, navigation}: ScreenProps<DealRouteParams>) {
  const {id, usageId, useUsage = false, redeemCode, goBack} = route.params ?? {}
  const dispatch = useAppDispatch()
  const localeDisplay = useAppSelector(selectLocale)
  const isLoading = useAppSelector(selectDealLoading)
  const error = useAppSelector(selectDealError)
  const {deal, isUsage} = useShownDeal(useUsage)
  const [isScrolled, setIsScrolled] = useState(false)

  const hasTarget = !!(id || usageId || useUsage)
  const load = useStableCallback(() => dispatch(getTransactionDetail(id, usageId)))
  const needsFetch = !!(id || usageId)
  // Each link to the screen brings a new `route.params` object and re-fetches the order, which may have changed.
  useEffect(() => (needsFetch ? clock.afterInteractions(load) : undefined), [needsFetch, load, route.params])
  useEffect(() => () => void dispatch(clearTransactionDetail()), [dispatch])

  const finishRedeeming = () => {
    // A spent code must not be sent again.
    if (redeemCode) navigation.setParams({redeemCode: undefined})
    // Without the redeemed code's record, the order on screen is out of date.
    if (!isUsage && deal.id) dispatch(getTransactionDetail(deal.id))
  }
  const close = () => {
    navigationService.goBack()
    if (typeof goBack === 'function') goBack()
  }
  const isWaiting = isLoading || !hasContent(deal)
  return (
    <View style={styles.screen}>
      <StaticNavbar
        showLeft
        showCloseIcon
        leftAction={close}
        position="relative"
        barStyles={!isScrolled && styles.noLine}
        navTitle={<FormattedMessage id="transactionDetailScreen.redeemHeader" defaultMessage="服務資料" />}
      />
      <ScrollView
        contentContainerStyle={styles.content}
        scrollEventThrottle={16}
        onScroll={({nativeEvent}) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
      >
        {!isWaiting ? (
          <TransactionContent content={deal} localeDisplay={localeDisplay} isUsage={isUsage} isSingle={!!usageId} />
        ) : !hasTarget ? (
          <NoSearchResult />
        ) : !isLoading && hasContent(error) ? (
          <TryAgain error={error} onPress={load} />
        ) : (
          <CardSkeleton />
        )}
      </ScrollView>
      {!usageId && (
        <FooterSection content={deal} lookedUpCode={useUsage ? redeemCode : undefined} onSuccess={finishRedeeming} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  noLine: {borderBottomColor: 'transparent'},
  content: {paddingHorizontal: 16, paddingBottom: 24},
})
