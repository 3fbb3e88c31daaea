import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {Ripple} from './Ripple'
import {hitSlopFor} from './usePressable'
import {type IconSource, IconSlot} from './IconSlot'
import {colorsV1} from '../tokens'

interface RippleIconButtonProps {
  icon: IconSource
  size?: number
  disabled?: boolean
  containerStyle?: StyleProp<ViewStyle>
  color?: string
  onPress?: () => void
  /** An icon has no text: this is its name for screen readers. */
  'aria-label'?: string
  testID?: string
}

export function RippleIconButton({
  icon,
  size = 24,
  disabled = false,
  containerStyle,
  color = colorsV1.surfaceBlack,
  onPress,
  'aria-label': label,
  testID,
}: RippleIconButtonProps) {
  const area = size * 1.5
  return (
    <View style={[styles.centre, {width: size, height: size}, containerStyle]}>
      <Ripple
        role="button"
        aria-label={label}
        disabled={disabled}
        onPress={onPress}
        testID={testID}
        hitSlop={hitSlopFor(area)}
        rippleContainerBorderRadius={area / 2}
        style={[styles.centre, {width: area, height: area, borderRadius: area / 2}]}
      >
        <IconSlot icon={icon} size={size} color={disabled ? colorsV1.disabled : color} />
      </Ripple>
    </View>
  )
}

const styles = StyleSheet.create({centre: {alignItems: 'center', justifyContent: 'center'}})
