import {useMemo} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {TelephoneSVGIcon} from '@/Component/icons'
import {ItemRow} from '@/Component/lists/ItemRow'
import type {ItemRowProps} from '@/Component/lists/ItemRow'
import {formatDate, formatPrice} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import {callCustomer} from '@/leads'
import type {DealTransaction} from '../orders/requests'
import {currentUsageOf} from './currentUsage'
import {RedeemedTimes} from './RedeemedTimes'
import {rowTitles, toBeCalculated} from './texts'

interface TransactionContentProps {
  content: Partial<DealTransaction>
  localeDisplay: string
  /** `content` is the record of a code just looked up or redeemed. */
  isUsage: boolean
  /** The screen was opened for a single redemption. */
  isSingle: boolean
}

/** The details of an order, row by row. */
export function TransactionContent({content, localeDisplay, isUsage, isSingle}: TransactionContentProps) {
  const {formatMessage} = useIntl()
  const usage = useMemo(
    () => currentUsageOf(content, isSingle ? 'single' : isUsage ? 'latest' : 'order'),
    [content, isSingle, isUsage],
  )
  const day = (date?: string) => formatDate(date, '', localeDisplay)
  const time = (date?: string) => formatDate(date, '', localeDisplay, true)
  const {paymentAmount, payoutAmount, quantity = 0} = content
  return (
    <>
      <Row title="consumerName" content={content.consumerName} />
      <Touchable onPress={() => void callCustomer(content.consumerPhone)}>
        <Row title="contactNumber" content={content.consumerPhone} rightIcon={telephone} />
      </Touchable>
      <Row title="profileName" content={content.storeName} />
      <Row title="serviceName" content={content.dealTitle} />
      {!!paymentAmount && <Row title="consumerPayAmount" content={`$${formatPrice(paymentAmount)}`} />}
      <Row
        title="merchantReceiveAmount"
        content={payoutAmount ? `$${formatPrice(payoutAmount)}` : formatMessage(toBeCalculated)}
      />
      <Row title="serviceStatus" content={content.statusLabel} />
      {quantity > 1 && !isSingle && !isUsage && <RedeemedTimes deal={content} />}
      {!!usage?.serviceDate && <Row title="redeemDate" content={time(usage.serviceDate)} />}
      {!!usage?.redeemCode && (
        <Row title="redeemedCodeTitle">
          <Text selectable style={typography.BodyRegular}>
            {usage.redeemSeq}/{content.serviceTimes}
            {'  '}
            <Text style={styles.code}>{usage.redeemCode}</Text>
          </Text>
        </Row>
      )}
      {usage?.payoutAmount !== undefined && <Row title="singlePayoutAmount" content={`$${usage.payoutAmount / 100}`} />}
      {!!content.bookDate && content.paymentMethod !== 'TO_STORE' && (
        <Row title="buyDate" content={time(content.bookDate)} />
      )}
      {!!content.expiredDay && <Row title="expiredDay" content={day(content.expiredDay)} />}
      {!!content.redeemSource && <Row title="redemptionMethod" content={content.redeemSource} />}
      {!!content.consumerComment && <Row title="remark" content={content.consumerComment} />}
      <Row title="bookingNumber" content={content.id} hideBorder />
    </>
  )
}

interface RowProps extends Pick<ItemRowProps, 'content' | 'hideBorder' | 'rightIcon'> {
  title: keyof typeof rowTitles
  children?: ReactNode
}

const Row = ({title, ...row}: RowProps) => (
  <ItemRow {...row} title={<FormattedMessage {...rowTitles[title]} />} iconStyle={accent} />
)

const telephone = <TelephoneSVGIcon />
const accent = {tintColor: colorTokens.vakoGreen10}

const styles = StyleSheet.create({
  code: {color: colorTokens.vakoGreen10},
})
