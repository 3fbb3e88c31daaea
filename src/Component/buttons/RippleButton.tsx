import {memo, type ReactNode} from 'react'
import {type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {type IconSource, IconSlot} from './IconSlot'
import {Ripple} from './Ripple'
import {hitSlopFor} from './usePressable'
import {appTheme, colorsV1} from '../tokens'

export interface RippleButtonProps {
  label?: Displayable
  onPress?: () => void
  disabled?: boolean
  outline?: boolean
  /** Shows only the label, without background or border. */
  text?: boolean
  textLabelStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** As wide as its content. */
  fitContent?: boolean
  whiteRipple?: boolean
  iconSource?: IconSource
  iconColor?: string
  ripplerColor?: string
  leftComponent?: ReactNode
  children?: ReactNode
  testID?: string
  'aria-label'?: string
}

const teal = appTheme.primary.main
const hitSlop = {top: hitSlopFor(36), bottom: hitSlopFor(36)}

/** The older, Material-style button. New screens use `Button`. */
export const RippleButton = memo(function RippleButton(props: RippleButtonProps) {
  const {
    label = '',
    onPress = () => {},
    disabled = false,
    outline = false,
    text = false,
    iconSource,
    iconColor,
    leftComponent,
    children,
  } = props
  const isFilled = !outline && !text
  const contentColor = disabled ? appTheme.textColor.disabled : isFilled ? colorsV1.white : teal
  const rippleColor = props.whiteRipple ? colorsV1.white : (props.ripplerColor ?? (isFilled ? undefined : teal))
  return (
    <Ripple
      onPress={onPress}
      disabled={disabled}
      rippleColor={rippleColor}
      rippleContainerBorderRadius={appTheme.button.borderRadius}
      hitSlop={hitSlop}
      testID={props.testID}
      aria-label={props['aria-label']}
      style={[
        styles.button,
        props.fitContent && styles.fitContent,
        outline && styles.outline,
        text && styles.text,
        props.containerStyle,
        disabled && isFilled && {backgroundColor: colorsV1.outline},
      ]}
    >
      {leftComponent}
      {iconSource && (
        <IconSlot
          icon={iconSource}
          size={18}
          color={disabled ? contentColor : (iconColor ?? contentColor)}
          style={styles.icon}
        />
      )}
      {children ?? (
        <Text
          style={[
            appTheme.buttonText,
            styles.label,
            {color: contentColor},
            props.textLabelStyle,
            disabled && {color: contentColor},
          ]}
        >
          {label}
        </Text>
      )}
    </Ripple>
  )
})

const styles = StyleSheet.create({
  button: {
    ...appTheme.button,
    backgroundColor: teal,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  fitContent: {alignSelf: 'flex-start'},
  outline: {backgroundColor: 'transparent', borderWidth: 1, borderColor: colorsV1.outline},
  text: {backgroundColor: 'transparent', borderWidth: 0, paddingHorizontal: 8, minWidth: 64},
  icon: {marginRight: 8},
  label: {textTransform: 'uppercase', textAlign: 'center', flexShrink: 1},
})
