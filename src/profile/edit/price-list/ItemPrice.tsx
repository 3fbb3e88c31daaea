import {QuotePriceLabel} from '@/Component/texts/QuotePriceLabel'
import {typography} from '@/Component/tokens'
import type {SupplierItem} from '../../requests'

export const ItemPrice = ({item: {priceType, price, unit}}: {item: SupplierItem}) => (
  <QuotePriceLabel
    priceType={priceType}
    price={price ? price / 100 : undefined}
    priceInfo={unit?.label}
    textStyle={typography.BodyRegular}
  />
)
