import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {ClearSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, typography} from '@/Component/tokens'
import {useLabels} from '../../conversation/labels'

interface ChipProps {
  label: string
  leftIcon?: ReactNode
  rightIcon?: ReactNode
  size?: 'tiny' | 'regular'
  variant?: 'outlined' | 'solid'
  onPress?: () => void
  /** Puts a cross behind the label, in place of the icon there. */
  onDelete?: () => void
}

export function Chip(props: ChipProps) {
  const {label, leftIcon, rightIcon, size = 'tiny', variant = 'outlined', onPress, onDelete} = props
  const labels = useLabels()
  const style = [
    styles.chip,
    variant === 'solid' && styles.solid,
    size === 'regular' && styles.regular,
    size === 'regular' && !!(onDelete || rightIcon) && styles.withIcon,
  ]
  const content = (
    <>
      {leftIcon}
      <Text numberOfLines={1} style={[styles.label, size === 'regular' ? typography.BodyRegular : typography.Small]}>{label}</Text>
      {onDelete ? (
        <Touchable onPress={onDelete} hitSlop={12} aria-label={`${labels('remove')} ${label}`}>
          <ClearSVGIcon width={16} height={16} color={colorTokens.grey} />
        </Touchable>
      ) : rightIcon}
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
  withIcon: {paddingRight: 10},
  solid: {borderColor: colorTokens.grey5, backgroundColor: colorTokens.grey5},
  label: {flexShrink: 1},
})
