import type {ReactElement, ReactNode} from 'react'
import {type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native'
import {type Displayable, useCommonLabel} from '../displayable'
import {CrossSVGIcon, LeftSVGIcon} from '../icons'
import {RightLabelButton, type RightLabelButtonProps} from '../buttons/RightLabelButton'
import {Touchable} from '../buttons/Touchable'
import {BAR_TEXT_GROWTH, colorTokens, dimensions, isAndroid, typography} from '../tokens'

export const backIconColor = colorTokens.black

interface HeaderProps {
  title?: Displayable | null
  /** Shown instead of the title. If both are given, neither is shown. */
  centerComponent?: ReactElement | null
  leftIconButtonType?: {type?: 'close' | 'back' | (string & {}); color?: string; onPress?: () => void}
  leftIconStyle?: StyleProp<ViewStyle>
  rightLabelButton?: RightLabelButtonProps
  /** Shown instead of `rightLabelButton`. If both are given, neither is shown. */
  rightComponent?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  wrapperStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  hideBottomBorder?: boolean
  /** Shares of the width. */
  flexNum?: {left?: number; center?: number; right?: number}
}

export function Header(props: HeaderProps) {
  const {title, centerComponent, leftIconButtonType: left, rightLabelButton, rightComponent, flexNum} = props
  const commonLabel = useCommonLabel()
  const isClose = left?.type === 'close'
  const Icon = isClose ? CrossSVGIcon : LeftSVGIcon
  return (
    <View style={[headerStyles.container, props.hideBottomBorder && headerStyles.noBorder, props.containerStyle]}>
      <View style={[headerStyles.wrapper, props.wrapperStyle]}>
        <View style={[headerStyles.column, {flex: flexNum?.left ?? 1}]}>
          {left && (
            <Touchable
              aria-label={commonLabel(isClose ? 'close' : 'back')}
              testID="back_button"
              onPress={() => left.onPress?.()}
              style={headerStyles.left}
            >
              <View style={props.leftIconStyle}>
                <Icon width={20} height={20} color={left.color ?? backIconColor} />
              </View>
            </Touchable>
          )}
        </View>
        <View style={[headerStyles.column, headerStyles.center, {flex: flexNum?.center ?? 3}]}>
          {title && centerComponent
            ? null
            : (centerComponent ??
              (!!title && (
                <Text
                  role="heading"
                  maxFontSizeMultiplier={BAR_TEXT_GROWTH}
                  numberOfLines={1}
                  style={[headerStyles.title, props.titleStyle]}
                >
                  {title}
                </Text>
              )))}
        </View>
        <View style={[headerStyles.column, {flex: flexNum?.right ?? 1}]}>
          <View style={headerStyles.right}>
            {rightComponent && rightLabelButton
              ? null
              : (rightComponent ?? (rightLabelButton && <RightLabelButton {...rightLabelButton} />))}
          </View>
        </View>
      </View>
    </View>
  )
}

export const headerStyles = StyleSheet.create({
  container: {
    backgroundColor: colorTokens.white,
    paddingTop: isAndroid ? 0 : dimensions.statusBarHeight,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  noBorder: {borderBottomWidth: 0},
  wrapper: {height: 56, flexDirection: 'row', alignItems: 'center'},
  // As high as the bar, so that its buttons are easy to hit.
  column: {alignSelf: 'stretch'},
  left: {flex: 1, justifyContent: 'center', paddingLeft: 16, paddingRight: 8},
  center: {justifyContent: 'center'},
  title: {...typography.Large, textAlign: 'center'},
  right: {flex: 1, justifyContent: 'center', alignItems: 'flex-end', paddingLeft: 8, paddingRight: 16},
})
