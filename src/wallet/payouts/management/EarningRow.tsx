import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {RightSVGIcon} from '@/Component/icons'
import {formatPrice} from '@/Component/texts/format'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import type {PayoutHistoryItem, RedeemRecord} from '../requests'

interface EarningRowProps {
  title?: string | ReactElement
  note?: string
  amount: string | ReactElement
  onPress: () => void
}

const EarningRow = ({title, note, amount, onPress}: EarningRowProps) => (
  <Touchable isWithoutFeedback={false} onPress={onPress} style={styles.row}>
    <View style={styles.texts}>
      <Text style={typography.BodyRegular}>{title}</Text>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
    <Text style={typography.BodyBold}>{amount}</Text>
    <RightSVGIcon width={16} height={16} color={appColors.main} />
  </Touchable>
)

const calculating = <FormattedMessage id="payoutManagement.tbc" defaultMessage="計算中" />

/** One redeemed service. */
export const RedeemCard = ({record}: {record: RedeemRecord}) => (
  <EarningRow
    title={record.consumerName}
    note={record.dealTitle}
    amount={record.payoutAmount ? `$${formatPrice(record.payoutAmount)}` : calculating}
    onPress={() =>
      navigationService.navigate({routeName: 'DealTransDetail', params: {usageId: record.dealTransUsageId}})
    }
  />
)

/** One transfer to the pro's account. */
export const PayoutCard = ({transfer}: {transfer: PayoutHistoryItem}) => (
  <EarningRow
    title={<FormattedMessage id="payoutManagement.transfer" defaultMessage="系統轉賬" />}
    amount={`$${formatPrice(transfer.amount)}`}
    onPress={() => navigationService.navigate({routeName: 'PayoutDetail', params: {payoutId: transfer.id}})}
  />
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    minHeight: 60,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
    backgroundColor: colorTokens.white,
  },
  texts: {flex: 1, rowGap: 2},
  note: {...typography.SmallLight, color: colorTokens.grey},
})
