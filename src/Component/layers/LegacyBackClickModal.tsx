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
  // Until the closing animation has ended.
  const [isMounted, setIsMounted] = useState(isShow)
  if (isShow && !isMounted) setIsMounted(true)
  if (!isShow && isMounted && noAnimation) setIsMounted(false)

  const [dimming] = useState(() => new Animated.Value(0))
  const [sliding] = useState(() => new Animated.Value(0))
  const onEnd = useEffectEvent(() => props.onAnimationEnd?.())
  useEffect(() => {
    if (!isMounted) return
    if (noAnimation) {
      dimming.setValue(1)
      sliding.setValue(1)
      return clock.after(200, () => onEnd())
    }
    const animate = (value: Animated.Value, delay: number) =>
      Animated.timing(value, {toValue: isShow ? 1 : 0, duration, delay, useNativeDriver: nativeDriver})
    const animation = Animated.parallel([animate(dimming, 0), animate(sliding, isShow ? 300 : 0)])
    animation.start(({finished}) => {
      if (!finished) return
      if (isShow) onEnd()
      else setIsMounted(false)
    })
    return () => animation.stop()
  }, [isShow, isMounted, noAnimation, duration, dimming, sliding])

  const close = () => {
    if (allowBackdropPress) onRequestClose?.()
  }
  const translateY = sliding.interpolate({inputRange: [0, 1], outputRange: [HEIGHT, 0]})
  return (
    <ModalLayer visible={isMounted} isLeaving={!isShow} labelledBy={labelledBy} onBack={close}>
      {!transparentBackground && <Animated.View style={[StyleSheet.absoluteFill, styles.dim, {opacity: dimming}]} />}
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
