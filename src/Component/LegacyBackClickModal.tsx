import {type ReactNode, useEffect, useLayoutEffect, useRef, useState} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import {clock} from '@/platform/clock'
import {KeyboardAvoidingView} from './KeyboardAvoidingView'
import {ModalLayer} from './ModalLayer'
import {PlatformTouchable} from './PlatformTouchable'
import {ProgressLoadingScreen} from './ProgressLoadingScreen'
import {HEIGHT, nativeDriver} from './tokens'

export interface LegacyBackClickModalProps {
  isShow?: boolean
  duration?: number
  allowBackdropPress?: boolean
  transparentBackground?: boolean
  disableAvoidingView?: boolean
  showLoading?: boolean
  hasTextInput?: boolean
  noAnimation?: boolean
  renderContent?: () => ReactNode
  onRequestClose?: () => void
  onAnimationEnd?: () => void
}

/** The older sheets' stage: the screen dims, then the content slides up. */
export function LegacyBackClickModal(props: LegacyBackClickModalProps) {
  const {
    isShow = false, duration = 300, allowBackdropPress = true, transparentBackground = false, disableAvoidingView = false,
    showLoading = false, hasTextInput = false, noAnimation = false, renderContent, onRequestClose,
  } = props
  const [isUp, setIsUp] = useState(isShow)
  if (isShow && !isUp) setIsUp(true)
  if (!isShow && isUp && noAnimation) setIsUp(false)

  const [offset] = useState(() => new Animated.Value(HEIGHT))
  const latest = useRef(props)
  useLayoutEffect(() => { latest.current = props })
  useEffect(() => {
    if (!isUp) return
    const tellEnd = () => latest.current.onAnimationEnd?.()
    if (noAnimation) {
      offset.setValue(0)
      return clock.after(200, tellEnd)
    }
    const slide = Animated.timing(offset, {toValue: isShow ? 0 : HEIGHT, duration, delay: isShow ? 300 : 0, useNativeDriver: nativeDriver})
    slide.start(({finished}) => {
      if (!finished) return
      if (isShow) tellEnd()
      else setIsUp(false)
    })
    return () => slide.stop()
  }, [isShow, isUp, noAnimation, duration, offset])

  const close = () => { if (allowBackdropPress) onRequestClose?.() }
  return (
    <ModalLayer visible={isUp} onBack={close}>
      <KeyboardAvoidingView enabled={!disableAvoidingView} style={[styles.screen, !transparentBackground && styles.dim]}>
        <Animated.View style={[styles.column, {transform: [{translateY: offset}]}]}>
          <View style={hasTextInput && styles.shrinking}>{renderContent?.()}</View>
          <PlatformTouchable isWithoutFeedback disabled={!allowBackdropPress} onPress={close} style={styles.backdrop} tabIndex={-1} aria-hidden />
        </Animated.View>
      </KeyboardAvoidingView>
      {showLoading && <ProgressLoadingScreen fullscreen />}
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  dim: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
  // The content comes first for keyboards and screen readers, and stands at the bottom.
  column: {flex: 1, flexDirection: 'column-reverse'},
  shrinking: {flexShrink: 1},
  backdrop: {flexGrow: 1, minHeight: 56},
})
