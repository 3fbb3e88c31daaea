import {ScrollView} from 'react-native'
import type {SupplierItem} from '@/profile'
import {PriceItem} from './PriceItem'
import type {PriceItemProps} from './PriceItem'
import {Section} from './Section'
import {sectionStyles} from './styles'

interface PriceListSectionProps extends Omit<PriceItemProps, 'priceItem'> {
  priceItems: SupplierItem[]
}

export const PriceListSection = ({priceItems, ...card}: PriceListSectionProps) => (
  <Section title="priceItemHeading">
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={sectionStyles.strip}
      contentContainerStyle={sectionStyles.stripContent}
    >
      {priceItems.map(item => (
        <PriceItem key={item.id} priceItem={item} {...card} />
      ))}
    </ScrollView>
  </Section>
)
