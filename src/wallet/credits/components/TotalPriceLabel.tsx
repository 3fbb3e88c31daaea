import {StyleSheet, Text} from 'react-native'
import {FormattedMessage, FormattedNumber} from 'react-intl'
import {typography} from '@/Component/tokens'

interface TotalPriceLabelProps {
  showTotalText?: boolean
  currencyDisplay?: string
  /** The price of one unit, in cents. */
  price: number
  quantity?: number | string
  unitType?: string
  strikethrough?: boolean
}

const hourly = <FormattedMessage id="common.purchase.hourly" defaultMessage="/ 小時" />
const byPackage = <FormattedMessage id="common.purchase.package" defaultMessage="/ 服務" />
const units: Partial<Record<string, typeof hourly>> = {
  HOURLY: hourly,
  hour: hourly,
  price: hourly,
  PACKAGE: byPackage,
  package: byPackage,
}

export function TotalPriceLabel(props: TotalPriceLabelProps) {
  const {showTotalText = false, currencyDisplay, price, quantity = 1, unitType, strikethrough = false} = props
  return (
    <Text style={typography.BodyBold}>
      {showTotalText && <FormattedMessage id="common.purchase.totalPrice" defaultMessage="總價：" />}
      {currencyDisplay}
      <Text style={strikethrough && styles.struck}>
        <FormattedNumber value={(price / 100) * parseInt(String(quantity), 10)} />
      </Text>
      {!!unitType && <> {units[unitType] ?? `/ ${unitType}`}</>}
    </Text>
  )
}

const styles = StyleSheet.create({struck: {textDecorationLine: 'line-through'}})
