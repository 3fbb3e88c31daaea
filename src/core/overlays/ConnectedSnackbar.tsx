import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {Animated, StyleSheet, Text, View} from 'react-native'
import {clock} from '@/platform/clock'
import {useCommonLabel} from '@/Component/displayable'
import {CheckCircleSVGIcon, CrossSVGIcon, ErrorSVGIcon} from '@/Component/icons'
import {useAppDispatch, useAppSelector} from '../hooks'
import {clearSnackbar, type SnackbarState} from './snackbarSlice'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, dimensions, nativeDriver, typography, WIDTH} from '@/Component/tokens'

const VISIBLE_MS = 3000
const FADE_MS = 300
const BAR_WIDTH = Math.min(342, WIDTH - 16)

const STYLES_BY_TYPE = {
  success: {background: colorTokens.vakoGreen20, Icon: CheckCircleSVGIcon},
  error: {background: colorTokens.error, Icon: ErrorSVGIcon},
}

/** The app's global snackbar, which confirms an action and disappears by itself. */
export function ConnectedSnackbar() {
  const dispatch = useAppDispatch()
  const snackbar = useAppSelector(state => state.inAppMessage)
  const {message, hideCloseButton = false, type = 'normal'} = snackbar
  // A message for an open sheet is shown by that sheet.
  const isShown = snackbar.showSnackbar && !snackbar.inModal
  const commonLabel = useCommonLabel()
  const [opacity] = useState(() => new Animated.Value(0))
  const close = useRef(() => {})
  const notifyClosed = useEffectEvent(() => snackbar.callback?.())

  useEffect(() => {
    if (!isShown) return
    const fade = (toValue: number) =>
      Animated.timing(opacity, {toValue, duration: FADE_MS, useNativeDriver: nativeDriver}).start()
    let isClosing = false
    const hide = () => {
      if (isClosing) return
      isClosing = true
      notifyClosed()
      fade(0)
      clock.after(FADE_MS, () => dispatch(clearSnackbar()))
    }
    close.current = hide
    fade(1)
    return clock.after(VISIBLE_MS, hide)
  }, [isShown, dispatch, opacity])

  if (!isShown) return null
  const typeStyle = type === 'normal' ? undefined : STYLES_BY_TYPE[type]
  return (
    <Animated.View role="status" aria-live="polite" style={[styles.bar, {opacity, bottom: bottomOf(snackbar)}]}>
      <View style={[styles.row, typeStyle && {backgroundColor: typeStyle.background}]}>
        <View style={styles.message}>
          {typeStyle && <typeStyle.Icon color={colorTokens.white} style={styles.icon} />}
          <Text style={styles.text}>{message}</Text>
        </View>
        {!hideCloseButton && (
          <Touchable aria-label={commonLabel('close')} hitSlop={16} onPress={() => close.current()}>
            <CrossSVGIcon width={16} height={16} color={colorTokens.white} />
          </Touchable>
        )}
      </View>
    </Animated.View>
  )
}

function bottomOf({bottomNavIsVisible, bottomPosition}: SnackbarState): number {
  if (bottomNavIsVisible) return dimensions.isIphoneX ? 92 : 72
  return bottomPosition || dimensions.screenSafeAreaBottom
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: (WIDTH - BAR_WIDTH) / 2,
    width: BAR_WIDTH,
    backgroundColor: colorTokens.black,
    borderRadius: 8,
    overflow: 'hidden',
    zIndex: 10,
  },
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, padding: 16},
  message: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
  icon: {marginRight: 6},
  text: {...typography.BodyRegular, color: colorTokens.white, flexShrink: 1},
})
