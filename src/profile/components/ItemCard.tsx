import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import {DeleteSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {EditButton} from './EditButton'

interface ItemCardProps {
  name?: string
  detail?: string
  /** So many lines of the detail show. */
  lines?: number
  /** The price. */
  children: ReactNode
  onEdit: () => void
  onDelete: () => void
}

/** An offer of the pro among others, to be changed or deleted. */
export function ItemCard({name = '', detail, lines, children, onEdit, onDelete}: ItemCardProps) {
  const spoken = useSpoken()
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.name}>{name}</Text>
        <EditButton of={name} onPress={onEdit} />
        <Touchable aria-label={`${spoken('delete')} ${name}`} hitSlop={12} onPress={onDelete}>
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
