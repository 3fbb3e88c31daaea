import type {ReactNode} from 'react'
import {Pressable, type PressableProps, type StyleProp, StyleSheet, Text, type ViewStyle} from 'react-native'
import {type Displayable, useSpoken} from '../displayable'
import {ClearSVGIcon} from '../icons'
import {PlatformTouchable} from '../buttons/PlatformTouchable'
import {colorTokens, colorsV1, typographyV1} from '../tokens'

interface ChipProps extends Omit<PressableProps, 'children' | 'style'> {
  label: Displayable
  selected?: boolean
  onDelete?: () => void
  leftIcon?: ReactNode
  /** In the place of the deleting cross. */
  rightIcon?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A short choice in an outline; a selected one is darker. */
export function Chip({label, selected = false, onDelete, leftIcon, rightIcon, style, ...rest}: ChipProps) {
  const spoken = useSpoken()
  return (
    <Pressable role="button" aria-pressed={selected} {...rest} style={[styles.chip, style, selected && styles.selected]}>
      {leftIcon}
      <Text numberOfLines={1} style={typographyV1.Body2}>{label}</Text>
      {onDelete ? (
        <PlatformTouchable isWithoutFeedback aria-label={spoken('clear')} hitSlop={12} onPress={onDelete}>
          <ClearSVGIcon width={18} height={18} color={colorsV1.surfaceGrey} />
        </PlatformTouchable>
      ) : rightIcon}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    height: 36,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: colorTokens.outline,
    backgroundColor: colorTokens.white,
  },
  selected: {borderColor: colorsV1.surfaceBlack, backgroundColor: 'rgba(34, 34, 34, 0.06)'},
})
