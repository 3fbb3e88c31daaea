import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {useSteady} from '@/Component/hooks'
import {colorTokens} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {navigationService, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {CardSkeleton} from '../components/CardSkeleton'
import {NoSearchResult} from '../components/NoSearchResult'
import {clearTransactionDetail, getTransactionDetail} from '../orders/actions'
import type {DealTransaction} from '../orders/requests'
import {hasContent, selectDealError, selectDealLoading} from '../orders/selectors'
import {selectLocale} from '../selectors'
import {FooterSection} from './FooterSection'
import {TransactionContent} from './TransactionContent'
import {useShownDeal} from './useShownDeal'

type DealRouteParams = {
  id?: DealTransaction['id']
  /** One redemption in place of the whole order; nothing can be redeemed then. */
  usageId?: DealTransaction['id']
  /** The record of a code that was looked up waits in the store. */
  useUsage?: boolean
  /** That code; the first press redeems it. */
  redeemCode?: string
  /** Runs after the screen was closed by its button. */
  goBack?: () => void
}

/** One sold deal, or one redemption of it. */
export function TransactionDetailScreen({route, navigation}: ScreenProps<DealRouteParams>) {
  const {id, usageId, useUsage = false, redeemCode, goBack} = route.params ?? {}
  const dispatch = useAppDispatch()
  const localeDisplay = useAppSelector(selectLocale)
  const isLoading = useAppSelector(selectDealLoading)
  const error = useAppSelector(selectDealError)
  const {deal, isUsage} = useShownDeal(useUsage)
  const [isScrolled, setIsScrolled] = useState(false)

  const isNamed = !!(id || usageId || useUsage)
  const load = useSteady(() => dispatch(getTransactionDetail(id, usageId)))
  const isAsked = !!(id || usageId)
  // Each link brings parameters of its own: the order may have changed since the one before.
  useEffect(() => (isAsked ? clock.afterInteractions(load) : undefined), [isAsked, load, route.params])
  useEffect(() => () => void dispatch(clearTransactionDetail()), [dispatch])

  const finishRedeeming = () => {
    // A spent code must not be sent again.
    if (redeemCode) navigation.setParams({redeemCode: undefined})
    // The record of the redeemed code did not come: what shows is older.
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
        ) : !isNamed ? (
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
