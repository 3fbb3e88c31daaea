import {useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {RightSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import type {PromotionPlanEntry} from '@/profile'
import {dedivevEvuDetailMessages} from '../texts'
import {Section} from './Section'
import {sectionStyles} from './styles'

interface PromotionPlanSectionProps {
  promotionPlan: PromotionPlanEntry[]
  /** The enquiry button closes the sheet in the preview, and does nothing elsewhere. */
  isPreview?: boolean
}

/** Special offers, one card each. The button on a card opens its details. */
export function PromotionPlanSection({promotionPlan, isPreview = false}: PromotionPlanSectionProps) {
  const [selected, setSelected] = useState<PromotionPlanEntry>()
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <Section title="promotionPlan">
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={sectionStyles.strip}
        contentContainerStyle={styles.strip}
      >
        {promotionPlan.map((plan, index) => (
          <PlanCard
            key={index}
            plan={plan}
            onPress={() => {
              setSelected(plan)
              setIsOpen(true)
            }}
          />
        ))}
      </ScrollView>
      <SheetBottom
        visible={isOpen}
        label={<FormattedMessage {...dedivevEvuDetailMessages.promotionPlan} />}
        onBackdropPress={close}
        onClosedPress={close}
      >
        <ScrollView style={styles.sheet} contentContainerStyle={styles.sheetContent}>
          <Text style={typography.BodyTitle}>{selected?.name}</Text>
          <Text style={styles.price}>${selected?.price}</Text>
          <Text style={typography.BodyLight}>{selected?.detail}</Text>
          <Button
            variant="outlined"
            label={<FormattedMessage id="dedivevEvuDetail.promotionPlanSection.enquiryNow" defaultMessage="立即查詢" />}
            customLabelColor={colorTokens.vakoRed}
            containerStyle={styles.enquiry}
            onPress={() => isPreview && close()}
          />
        </ScrollView>
      </SheetBottom>
    </Section>
  )
}

const PlanCard = ({plan, onPress}: {plan: PromotionPlanEntry; onPress: () => void}) => (
  <View style={sectionStyles.card}>
    <View style={styles.nameRow}>
      <Text style={styles.name}>{plan.name}</Text>
      <RightSVGIcon width={16} height={16} />
    </View>
    <Text numberOfLines={1} style={styles.detail}>
      {plan.detail}
    </Text>
    <View style={styles.bottom}>
      <Text style={styles.price}>${plan.price}</Text>
      <Button
        variant="outlined"
        size="tiny"
        label={<FormattedMessage id="dedivevEvuDetail.promotionPlanSection.enquiry" defaultMessage="查詢" />}
        customLabelColor={colorTokens.vakoRed}
        onPress={onPress}
      />
    </View>
  </View>
)

const styles = StyleSheet.create({
  strip: {...StyleSheet.flatten(sectionStyles.stripContent), columnGap: 16},
  nameRow: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  name: {...typography.Small, flexShrink: 1},
  detail: {...typography.SmallLight, color: colorTokens.grey},
  bottom: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 'auto'},
  price: {...typography.BodyBold, color: colorTokens.vakoRed30},
  sheet: {flexGrow: 0, flexShrink: 1},
  sheetContent: {rowGap: 8, paddingTop: 24, paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  enquiry: {marginTop: 16},
})
