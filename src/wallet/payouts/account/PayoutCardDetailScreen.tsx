import {useCallback, useEffect} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {ItemRow} from '@/Component/lists/ItemRow'
import {EmptyCardsPicture} from '@/Component/pictures/pictures'
import {colorTokens, typography} from '@/Component/tokens'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {Notice} from '@/Component/waiting/Notice'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {navigationService, useAppDispatch, useAppSelector} from '@/core'
import {TopBar} from '../../TopBar'
import {useHasEnded} from '../../useHasEnded'
import {fetchPayoutCard} from '../actions'
import type {PayoutBankAccount} from '../requests'
import {accountOf, maskedNumber} from './accountOf'

/** The bank account that the pro's earnings are sent to, or a button to add one. */
export function PayoutCardDetailScreen() {
  const dispatch = useAppDispatch()
  const account = useAppSelector(state => accountOf(state.payout.payoutCardList))
  const hasFailed = useAppSelector(state => state.payout.payoutCardFailed)
  const hasFetched = useHasEnded(useAppSelector(state => state.payout.fetchingPayoutCard))
  const load = useCallback(() => void dispatch(fetchPayoutCard()), [dispatch])
  useEffect(load, [load])

  return (
    <View style={styles.screen}>
      <TopBar title={<FormattedMessage id="payoutCardDetail.navTitle" defaultMessage="管理轉賬資料" />} />
      {!hasFetched ? (
        <LoadingScreen />
      ) : account ? (
        <Account account={account} />
      ) : hasFailed ? (
        <TryAgain onPress={load} />
      ) : (
        <NoAccount onSuccess={load} />
      )}
    </View>
  )
}

const Account = ({account}: {account: PayoutBankAccount}) => (
  <ScrollView contentContainerStyle={styles.account}>
    <ItemRow
      title={<FormattedMessage id="payoutCardDetail.bankName" defaultMessage="銀行名稱" />}
      content={`(${account.bankCode || '-'}) ${account.bankName ?? ''}`}
    />
    <ItemRow
      title={<FormattedMessage id="payoutCardDetail.accountNumber" defaultMessage="戶口號碼" />}
      content={account.bankAccountNumber || maskedNumber(account)}
    />
    <ItemRow
      title={<FormattedMessage id="payoutCardDetail.holderName" defaultMessage="銀行賬戶持有人名稱" />}
      content={account.holdName || '-'}
    />
    <Text style={[styles.note, styles.noteTitle]}>
      <FormattedMessage id="payoutCardDetail.editTitle" defaultMessage="更新轉賬資料:" />
    </Text>
    <Text style={styles.note}>
      <FormattedMessage id="payoutCardDetail.editDescription" defaultMessage="如需更改轉賬資料，請與客戶服務員聯絡。" />
    </Text>
  </ScrollView>
)

const NoAccount = ({onSuccess}: {onSuccess: () => void}) => (
  <Notice
    picture={<EmptyCardsPicture />}
    action={
      <Button
        color="appColor"
        size="small"
        label={<FormattedMessage id="payoutCardDetail.addCard" defaultMessage="新增帳戶" />}
        onPress={() => navigationService.navigate({routeName: 'NewPayoutCard', params: {source: 'setting', onSuccess}})}
      />
    }
  >
    <FormattedMessage id="payoutCardDetail.noCard" defaultMessage="抱歉！你還沒有提供轉賬資料！" />
  </Notice>
)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  account: {padding: 16, paddingTop: 0},
  note: {...typography.SmallLight, color: colorTokens.grey50, marginTop: 4},
  noteTitle: {marginTop: 24, textDecorationLine: 'underline'},
})
