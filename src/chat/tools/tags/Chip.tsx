import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {ClearSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/Touchable'
import {colorTokens, typography} from '@/Component/tokens'
import {useLabels} from '../../conversation/labels'

interface ChipProps {
  label: string
  leftIcon?: ReactNode
  size?: 'tiny' | 'regular'
  onPress?: () => void
  /** Puts a cross behind the label. */
  onDelete?: () => void
}

export function Chip({label, leftIcon, size = 'tiny', onPress, onDelete}: ChipProps) {
  const labels = useLabels()
  const style = [styles.chip, size === 'regular' && styles.regular, !!onDelete && styles.withCross]
  const content = (
    <>
      {leftIcon}
      <Text numberOfLines={1} style={[styles.label, size === 'regular' ? typography.BodyRegular : typography.Small]}>{label}</Text>
      {onDelete && (
        <Touchable onPress={onDelete} hitSlop={12} aria-label={`${labels('remove')} ${label}`}>
          <ClearSVGIcon width={16} height={16} color={colorTokens.grey} />
        </Touchable>
      )}
    </>
  )
  return onPress ? <Touchable onPress={onPress} style={style}>{content}</Touchable> : <View style={style}>{content}</View>
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    maxWidth: '100%',
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 20,
    backgroundColor: colorTokens.white,
  },
  regular: {paddingVertical: 8, paddingHorizontal: 16},
  withCross: {paddingRight: 10},
  label: {flexShrink: 1},
})
