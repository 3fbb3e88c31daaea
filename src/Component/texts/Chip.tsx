import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, Text, View, type ViewStyle} from 'react-native'
import {type Displayable, useCommonLabel, useTextOf} from '../displayable'
import {ClearSVGIcon} from '../icons'
import {Touchable} from '../buttons/Touchable'
import {hitSlopFor} from '../buttons/usePressable'
import {colorTokens, colorsV1, typography, typographyV1} from '../tokens'

interface ChipProps {
  label: Displayable
  size?: 'tiny' | 'normal' | 'large'
  /** For a chip that chooses something. */
  selected?: boolean
  onPress?: () => void
  /** Shows a cross after the label, instead of `rightIcon`. */
  onDelete?: () => void
  leftIcon?: ReactNode
  rightIcon?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A small outlined label: a tag, a suggestion, or a choice, which is darker when selected. */
export function Chip({label, size = 'normal', selected, onPress, onDelete, leftIcon, rightIcon, style}: ChipProps) {
  const commonLabel = useCommonLabel()
  const textOf = useTextOf()
  const {height, font} = sizes[size]
  const chipStyle = [styles.chip, {height, paddingHorizontal: height * 0.4}, style, selected && styles.selected]
  const content = (
    <>
      {leftIcon}
      <Text numberOfLines={1} style={[font, styles.label]}>
        {label}
      </Text>
      {onDelete ? (
        <Touchable aria-label={`${commonLabel('delete')} ${textOf(label)}`} hitSlop={hitSlopFor(16)} onPress={onDelete}>
          <ClearSVGIcon width={16} height={16} color={colorTokens.grey} />
        </Touchable>
      ) : (
        rightIcon
      )}
    </>
  )
  if (!onPress) return <View style={chipStyle}>{content}</View>
  const verticalHitSlop = hitSlopFor(height)
  return (
    // A choice may be undone at once; of quick presses on anything else only the first one counts.
    <Touchable
      aria-pressed={selected}
      throttleMs={selected === undefined ? undefined : 0}
      hitSlop={{top: verticalHitSlop, bottom: verticalHitSlop}}
      onPress={onPress}
      style={chipStyle}
    >
      {content}
    </Touchable>
  )
}

const sizes = {
  tiny: {height: 28, font: typography.Small},
  normal: {height: 36, font: typographyV1.Body2},
  large: {height: 40, font: typography.BodyRegular},
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    maxWidth: '100%',
    borderWidth: 1,
    borderRadius: 20,
    borderColor: colorTokens.outline,
    backgroundColor: colorTokens.white,
  },
  selected: {borderColor: colorsV1.surfaceBlack, backgroundColor: 'rgba(34, 34, 34, 0.06)'},
  label: {flexShrink: 1},
})
