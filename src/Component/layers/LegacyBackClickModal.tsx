import {type ReactNode, useEffect, useEffectEvent, useState} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import {clock} from '@/platform/clock'
import {KeyboardAvoidingView} from '../layout/KeyboardAvoidingView'
import {ModalLayer} from './ModalLayer'
import {PlatformTouchable} from '../buttons/PlatformTouchable'
import {ProgressLoadingScreen} from '../waiting/ProgressLoadingScreen'
import {HEIGHT, nativeDriver} from '../tokens'

export interface LegacyBackClickModalProps {
  isShow?: boolean
  duration?: number
  allowBackdropPress?: boolean
  transparentBackground?: boolean
  disableAvoidingView?: boolean
  showLoading?: boolean
  hasTextInput?: boolean
  noAnimation?: boolean
  labelledBy?: string
  renderContent?: () => ReactNode
  onRequestClose?: () => void
  onAnimationEnd?: () => void
}

/** Base of the older bottom sheets: the screen dims, then the content slides up. */
export function LegacyBackClickModal(props: LegacyBackClickModalProps) {
  const {
    isShow = false,
    duration = 300,
    allowBackdropPress = true,
    transparentBackground = false,
    disableAvoidingView = false,
    showLoading = false,
    hasTextInput = false,
    noAnimation = false,
    labelledBy,
    renderContent,
    onRequestClose,
  } = props
  const [isUp, setIsUp] = useState(isShow)
  if (isShow && !isUp) setIsUp(true)
  if (!isShow && isUp && noAnimation) setIsUp(false)

  const [dim] = useState(() => new Animated.Value(0))
  const [rise] = useState(() => new Animated.Value(0))
  const onEnd = useEffectEvent(() => props.onAnimationEnd?.())
  useEffect(() => {
    if (!isUp) return
    if (noAnimation) {
      dim.setValue(1)
      rise.setValue(1)
      return clock.after(200, () => onEnd())
    }
    const move = (value: Animated.Value, delay: number) =>
      Animated.timing(value, {toValue: isShow ? 1 : 0, duration, delay, useNativeDriver: nativeDriver})
    const moves = Animated.parallel([move(dim, 0), move(rise, isShow ? 300 : 0)])
    moves.start(({finished}) => {
      if (!finished) return
      if (isShow) onEnd()
      else setIsUp(false)
    })
    return () => moves.stop()
  }, [isShow, isUp, noAnimation, duration, dim, rise])

  const close = () => {
    if (allowBackdropPress) onRequestClose?.()
  }
  const translateY = rise.interpolate({inputRange: [0, 1], outputRange: [HEIGHT, 0]})
  return (
    <ModalLayer visible={isUp} isLeaving={!isShow} labelledBy={labelledBy} onBack={close}>
      {!transparentBackground && <Animated.View style={[StyleSheet.absoluteFill, styles.dim, {opacity: dim}]} />}
      <KeyboardAvoidingView enabled={!disableAvoidingView} style={styles.screen}>
        <Animated.View style={[styles.column, {transform: [{translateY}]}]}>
          <View style={hasTextInput && styles.shrinking}>{renderContent?.()}</View>
          <PlatformTouchable
            isWithoutFeedback
            disabled={!allowBackdropPress}
            onPress={close}
            style={styles.backdrop}
            tabIndex={-1}
            aria-hidden
          />
        </Animated.View>
      </KeyboardAvoidingView>
      {showLoading && <ProgressLoadingScreen fullscreen />}
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  dim: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
  // The content comes first for keyboards and screen readers, but is shown at the bottom.
  column: {flex: 1, flexDirection: 'column-reverse'},
  shrinking: {flexShrink: 1},
  backdrop: {flexGrow: 1, minHeight: 56},
})
