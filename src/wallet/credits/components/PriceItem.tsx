import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {PlatformTouchable} from '@/Component/buttons/PlatformTouchable'
import {RightSVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {Chip} from '@/Component/texts/Chip'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'
import type {StoreProduct} from '@/platform/store-purchase/types'
import type {CreditItem} from '../requests'
import {toPriceItem} from '../iapProducts'
import type {IapPriceItem} from '../iapProducts'
import {Glow} from './Glow'
import {TotalPriceLabel} from './TotalPriceLabel'

/** What one card shows. */
export type ShownItem = Partial<CreditItem>

type PriceItemProps = {disabled?: boolean} & (
  | {inAppPurchase?: false; priceItem: ShownItem; buyCredit: (item: ShownItem) => void}
  | {inAppPurchase: true; priceItem: StoreProduct; buyCredit: (item: IapPriceItem) => void}
)

/** One package of credits. */
export const PriceItem = memo(function PriceItem(props: PriceItemProps) {
  const item: ShownItem = props.inAppPurchase ? toPriceItem(props.priceItem) : props.priceItem
  const press = () =>
    props.inAppPurchase ? props.buyCredit(toPriceItem(props.priceItem)) : props.buyCredit(props.priceItem)
  const tags = item.comment ? item.comment.split(',') : []
  const Frame = tags.some(tag => RECOMMENDED.includes(tag)) ? Glow : View
  return (
    <Frame style={[styles.card, props.disabled && styles.disabled]}>
      <PlatformTouchable role="button" disabled={props.disabled} onPress={press} style={styles.row}>
        {!!item.iconUrl && <CachedImage source={{uri: item.iconUrl}} resizeMode="contain" style={styles.icon} />}
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text style={styles.name}>{item.itemName || <CreditCount credit={item.credit} />}</Text>
            <Price item={item} />
          </View>
          {tags.length > 0 && (
            <View style={styles.tags}>
              {tags.map(tag => (
                <Chip key={tag} size="tiny" label={tag} style={styles.tag} />
              ))}
            </View>
          )}
        </View>
        <RightSVGIcon width={16} height={16} color={appColors.main} />
      </PlatformTouchable>
    </Frame>
  )
})

const RECOMMENDED = ['推薦', 'Recommend']

function CreditCount({credit}: Pick<ShownItem, 'credit'>) {
  const gap = useAppSelector(getLocaleDisplay).includes('en') ? ' ' : ''
  return (
    <>
      {credit}
      {gap}
      <FormattedMessage id="supplier.buyCredit.priceItem.creditLabel" defaultMessage="金幣" />
    </>
  )
}

function Price({item: {price, discountPrice, currencyDisplay, priceString}}: {item: ShownItem}) {
  const amount = discountPrice || price
  if (amount) return <TotalPriceLabel price={amount} currencyDisplay={currencyDisplay} />
  return priceString ? <Text style={typography.BodyBold}>{priceString}</Text> : null
}

const styles = StyleSheet.create({
  card: {borderWidth: 1, borderColor: colorTokens.grey10, borderRadius: 16, backgroundColor: colorTokens.white},
  disabled: {opacity: 0.5},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, minHeight: 72, padding: 16, borderRadius: 16},
  icon: {width: 40, height: 40},
  // Without `minWidth`, browsers let a long word push the price out of the card.
  texts: {flex: 1, minWidth: 0, rowGap: 6},
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  name: {...typography.BodyBold, flex: 1, minWidth: 0},
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 4},
  tag: {borderColor: appColors.main},
})
