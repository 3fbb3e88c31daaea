import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {DeleteSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {EditButton} from './EditButton'

interface ItemCardProps {
  name?: string
  detail?: string
  /** How many lines of the detail are shown. */
  lines?: number
  /** The price. */
  children: ReactNode
  onEdit: () => void
  onDelete: () => void
}

/** A price item or special offer in a list, with buttons to edit and delete it. */
export function ItemCard({name = '', detail, lines, children, onEdit, onDelete}: ItemCardProps) {
  const commonLabel = useCommonLabel()
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.name}>{name}</Text>
        <EditButton name={name} onPress={onEdit} />
        <Touchable aria-label={`${commonLabel('delete')} ${name}`} hitSlop={12} onPress={onDelete}>
          <DeleteSVGIcon width={20} height={20} color={colorTokens.black} />
        </Touchable>
      </View>
      {!!detail && (
        <Text numberOfLines={lines} style={styles.detail}>
          {detail}
        </Text>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {padding: 16, rowGap: 8, borderRadius: 8, backgroundColor: colorTokens.grey5},
  head: {flexDirection: 'row', columnGap: 24},
  name: {...typography.BodyTitle, flex: 1},
  detail: {...typography.SmallLight, color: colorTokens.grey},
})
