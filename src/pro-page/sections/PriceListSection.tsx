import {ScrollView, StyleSheet, View} from 'react-native'
import {Shimmer} from '@/Component/waiting/Shimmer'
import type {SupplierItem} from '@/profile'
import {PriceItem} from './PriceItem'
import type {PriceItemProps} from './PriceItem'
import {Section} from './Section'
import {CARD_WIDTH, sectionStyles} from './styles'

interface PriceListSectionProps extends Omit<PriceItemProps, 'priceItem'> {
  priceItems?: SupplierItem[]
  loading?: boolean
}

export function PriceListSection({priceItems, loading = false, ...card}: PriceListSectionProps) {
  if (loading) return <Skeleton />
  if (!priceItems?.length) return null
  return (
    <Section title="priceItemHeading">
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={sectionStyles.strip} contentContainerStyle={sectionStyles.stripContent}>
        {priceItems.map(item => <PriceItem key={item.id} priceItem={item} {...card} />)}
      </ScrollView>
    </Section>
  )
}

const Skeleton = () => (
  <View style={[sectionStyles.sectionContainer, styles.skeleton]}>
    <Shimmer style={styles.title} />
    <Shimmer style={styles.card} />
  </View>
)

const styles = StyleSheet.create({
  skeleton: {rowGap: 16},
  title: {width: 80, height: 24, borderRadius: 8},
  card: {width: CARD_WIDTH, height: 116, borderRadius: 8},
})
