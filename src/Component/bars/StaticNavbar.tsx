import type {ReactNode} from 'react'
import {ActivityIndicator, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native'
import {type Displayable, useCommonLabel} from '../displayable'
import {IconButton, type IconDiscProps} from '../buttons/IconButton'
import {debounce} from '../buttons/pressLimits'
import {ProgressBar} from './ProgressBar'
import {RippleButton} from '../buttons/RippleButton'
import {Touchable} from '../buttons/Touchable'
import {appTheme, BAR_TEXT_GROWTH, colorsV1, dimensions, isAndroid, typography, WIDTH} from '../tokens'

export interface StaticNavbarProps {
  navTitle?: Displayable | null
  navTitleStyle?: StyleProp<TextStyle>
  navTitleContainerStyle?: StyleProp<ViewStyle>
  showLeft?: boolean
  leftAction?: () => void
  leftIconComponent?: ReactNode
  leftButtonStyle?: StyleProp<ViewStyle>
  leftIconSize?: IconDiscProps['size']
  showCloseIcon?: boolean
  buttonColor?: string
  showRight?: boolean
  rightAction?: () => void
  rightIconComponent?: ReactNode
  rightIconSize?: number
  rightButtonContainer?: StyleProp<ViewStyle>
  /** Name of the right icon for screen readers. */
  rightIconLabel?: string
  rightText?: Displayable
  rightTextStyles?: StyleProp<TextStyle>
  rightComponent?: ReactNode
  /** Replaces everything on the right with a spinner. */
  loading?: boolean
  disabled?: boolean
  progressBar?: boolean
  /** From 0 to 1. */
  progress?: number
  position?: ViewStyle['position']
  customContainerStyle?: StyleProp<ViewStyle>
  barStyles?: StyleProp<ViewStyle>
}

/** The older top bar, pinned over the top of the screen unless `position` says otherwise. */
export function StaticNavbar(props: StaticNavbarProps) {
  const {
    navTitle,
    leftAction,
    disabled = false,
    loading = false,
    rightAction,
    rightIconComponent,
    rightText,
    progress = 0,
  } = props
  // Recreated on each render, so that the first press after the page has changed always counts.
  const limiter = debounce(1000)
  const pressLeft = () => {
    if (!disabled && typeof leftAction === 'function' && limiter.admits()) leftAction()
  }
  const rightIconSize = props.rightIconSize ?? 24
  return (
    <View style={[styles.bar, props.customContainerStyle, {position: props.position ?? 'absolute'}, props.barStyles]}>
      <View style={styles.row}>
        <View style={[styles.slot, styles.left]}>
          {props.showLeft && <LeftControl {...props} onPress={pressLeft} />}
        </View>
        <View style={[styles.center, props.navTitleContainerStyle]}>
          {!!navTitle && (
            <Text
              role="heading"
              maxFontSizeMultiplier={BAR_TEXT_GROWTH}
              numberOfLines={1}
              style={[styles.title, props.navTitleStyle]}
            >
              {navTitle}
            </Text>
          )}
        </View>
        <View style={[styles.slot, styles.right]}>
          {props.showRight &&
            (loading ? (
              <ActivityIndicator size="small" color={appTheme.primary.main} />
            ) : (
              <>
                {rightIconComponent && (
                  <View style={props.rightButtonContainer}>
                    <View style={[styles.frame, {width: rightIconSize, height: rightIconSize}]}>
                      <Touchable
                        throttleMs={0}
                        aria-label={props.rightIconLabel}
                        disabled={disabled}
                        onPress={rightAction}
                        style={[styles.frame, {width: rightIconSize * 1.5, height: rightIconSize * 1.5}]}
                      >
                        {rightIconComponent}
                      </Touchable>
                    </View>
                  </View>
                )}
                {!!rightText && (
                  <RippleButton
                    outline
                    label={rightText}
                    textLabelStyle={props.rightTextStyles}
                    disabled={disabled}
                    onPress={rightAction}
                    containerStyle={styles.textButton}
                  />
                )}
                {props.rightComponent}
              </>
            ))}
        </View>
      </View>
      {props.progressBar && (
        <ProgressBar
          value={Math.round(progress * 100)}
          total={100}
          hideText
          activeColor={appTheme.primary.main}
          barBackground="transparent"
          barStyle={styles.progress}
          containerStyle={styles.progressLine}
        />
      )}
    </View>
  )
}

function LeftControl({
  leftIconComponent,
  leftButtonStyle,
  leftIconSize = 'small',
  showCloseIcon = false,
  buttonColor,
  disabled,
  onPress,
}: StaticNavbarProps & {onPress: () => void}) {
  const commonLabel = useCommonLabel()
  if (!leftIconComponent) {
    return (
      <IconButton
        noShadow
        icon={showCloseIcon ? 'close' : 'back'}
        size={leftIconSize}
        color={buttonColor ?? 'white'}
        iconColor={buttonColor ?? 'black'}
        onPress={onPress}
      />
    )
  }
  return (
    <View style={leftButtonStyle}>
      <View style={[styles.frame, {width: 24, height: 24}]}>
        <Touchable
          throttleMs={0}
          aria-label={commonLabel('back')}
          disabled={disabled}
          onPress={onPress}
          style={[styles.frame, {width: 36, height: 36}]}
        >
          {!showCloseIcon && leftIconComponent}
        </Touchable>
      </View>
    </View>
  )
}

const contentHeight = dimensions.navbarHeight - (isAndroid ? 0 : dimensions.statusBarHeight)

const styles = StyleSheet.create({
  bar: {
    top: 0,
    height: dimensions.navbarHeight,
    width: WIDTH,
    backgroundColor: colorsV1.white,
    borderBottomWidth: 1,
    borderBottomColor: colorsV1.surfaceOverlay,
    paddingTop: isAndroid ? 0 : dimensions.statusBarHeight,
    zIndex: 20,
  },
  row: {flex: 1, flexDirection: 'row', alignItems: 'center'},
  // Small phones give more room to the title.
  slot: {minWidth: WIDTH < 360 ? 56 : 80, height: contentHeight, justifyContent: 'center'},
  left: {paddingLeft: 16},
  right: {paddingRight: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end'},
  center: {flex: 1, alignItems: 'center'},
  title: {...typography.Large, fontWeight: '500', color: colorsV1.greyBodyText, textAlign: 'center'},
  frame: {alignItems: 'center', justifyContent: 'center'},
  textButton: {paddingHorizontal: 8},
  progressLine: {position: 'absolute', left: 0, right: 0, bottom: -1},
  progress: {height: 3, borderRadius: 0},
})
