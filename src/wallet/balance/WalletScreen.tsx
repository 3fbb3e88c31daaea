import {useEffect} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useStableCallback} from '@/Component/hooks'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import {appColors, colorTokens} from '@/Component/tokens'
import {navigationService, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import {TopBar} from '../TopBar'
import {useLatestRequest} from '../useLatestRequest'
import {fetchRemainingCredit} from './actions'
import {IOSRestorePurchasebutton} from './components/IOSRestorePurchasebutton'
import {WalletBalanceHeader} from './components/WalletBalanceHeader'
import {CREDIT_ACCOUNT} from './requests'

/** The number of credits that the pro has, with buttons to buy more and to see their history. */
export function WalletManagement() {
  const dispatch = useAppDispatch()
  const {remainingCredit, remainFreeCredits, expiringCreditsMessage, fetchingRemainingCredit, creditError} =
    useAppSelector(state => state.account)
  const hasFailed = remainingCredit === '' && !fetchingRemainingCredit && Object.keys(creditError).length > 0
  const sendLatest = useLatestRequest(fetchingRemainingCredit)
  const refresh = useStableCallback(() => sendLatest(() => dispatch(fetchRemainingCredit())))

  useEffect(
    () =>
      clock.afterInteractions(() => {
        UniversalTracker.mpTrackPageView({business_model: 'Generic', page_name: 'Wallet'}, 'Wallet')
        refresh()
      }),
    [refresh],
  )

  return (
    <View style={styles.screen}>
      <TopBar title={<FormattedMessage id="wallet.walletManagement.header" defaultMessage="管理Vako錢包" />} />
      <ScrollView
        refreshControl={
          <PullToRefresh refreshing={fetchingRemainingCredit} onRefresh={refresh} color={appColors.main} />
        }
      >
        <WalletBalanceHeader
          heading={<FormattedMessage id="wallet.walletManagement.titleLabel" defaultMessage="Vako錢包結餘" />}
          currentCredit={remainingCredit ?? 0}
          currentFreeCredit={remainFreeCredits || 0}
          expiringCreditsMessage={expiringCreditsMessage}
          onRetry={hasFailed ? refresh : undefined}
        />
        <SettingsRowItem
          farRightIcon
          leftText={<FormattedMessage id="wallet.walletManagement.topUpLabel" defaultMessage="增值金幣" />}
          onPress={() => navigationService.navigate({routeName: 'BuyCredit'})}
        />
        <SettingsRowItem
          farRightIcon
          leftText={<FormattedMessage id="wallet.walletManagement.creditHistory" defaultMessage="金幣記錄" />}
          onPress={() =>
            navigationService.navigate({routeName: 'CreditHistory', params: {accountType: CREDIT_ACCOUNT}})
          }
        />
        {device.os === 'ios' && <IOSRestorePurchasebutton onRefresh={refresh} />}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
