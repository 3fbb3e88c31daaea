import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import {DeleteSVGIcon, PencilSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import type {PromotionPlanEntry} from '../../requests'

interface PlanItemProps extends PromotionPlanEntry {
  index: number
  onEditPress: (index: number) => void
  onDeletePress: (index: number) => void
}

export function PlanItem({index, name, detail, price, onEditPress, onDeletePress}: PlanItemProps) {
  const spoken = useSpoken()
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.name}>{name}</Text>
        <Touchable aria-label={`${spoken('edit')} ${name}`} hitSlop={iconReach} onPress={() => onEditPress(index)}>
          <PencilSVGIcon color={colorTokens.vakoGreen10} />
        </Touchable>
        <Touchable aria-label={`${spoken('delete')} ${name}`} hitSlop={iconReach} onPress={() => onDeletePress(index)}>
          <DeleteSVGIcon color={colorTokens.vakoGreen10} />
        </Touchable>
      </View>
      <Text style={typography.SmallLight}>{detail}</Text>
      <Text style={typography.BodyRegular}>${price}</Text>
    </View>
  )
}

/** Up to the neighbour, and to the card's edges. */
const iconReach = {top: 12, bottom: 12, left: 4, right: 4}

const styles = StyleSheet.create({
  card: {padding: 16, rowGap: 8, borderRadius: 8, backgroundColor: colorTokens.grey5},
  head: {flexDirection: 'row', columnGap: 8},
  name: {...typography.BodyTitle, flex: 1},
})
