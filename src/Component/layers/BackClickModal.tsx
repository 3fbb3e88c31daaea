import {memo, type ReactNode, useEffect, useRef, useState} from 'react'
import {Animated, Easing, Pressable, StyleSheet, View} from 'react-native'
import {clock} from '@/platform/clock'
import {EntryLoading} from '../waiting/EntryLoading'
import {delayAction, useStableCallback} from '../hooks'
import {KeyboardAvoidingView} from '../layout/KeyboardAvoidingView'
import {ModalLayer} from './ModalLayer'
import {throttle, useLimitedPress} from '../buttons/pressLimits'
import {getTestID} from '../testIds'
import {DIM_COLOR, dimensions, HEIGHT, nativeDriver} from '../tokens'

export interface BackClickModalProps {
  isShow?: boolean
  /** Length of the slide in and out, in ms. */
  duration?: number
  /** If false, a press beside the content does nothing. */
  allowBackdropPress?: boolean
  /** The content shrinks to stay above the keyboard. */
  hasTextInput?: boolean
  disableAvoidingView?: boolean
  /** Covers everything with a loading indicator. */
  showLoading?: boolean
  testID?: string
  labelledBy?: string
  renderContent?: () => ReactNode
  /** A press beside the content, the back button or Escape. The caller decides whether to close. */
  onRequestClose?: () => void
  onAnimationEnd?: () => void
  /**
   * Called once after the sheet has gone, to open the next sheet, picker or screen. Not called if the pro dismissed the
   * sheet by pressing beside it or by the back button.
   */
  onCloseAnimationEnd?: () => void
  onDismiss?: () => void
}

/** Delay between the end of the slide and `onCloseAnimationEnd`, in ms. */
const CLOSE_CALLBACK_DELAY = 200

/** Base of the bottom sheets: dims the screen and slides the content up from below. */
export const BackClickModal = memo(function BackClickModal(props: BackClickModalProps) {
  const {isShow = false, allowBackdropPress = true, hasTextInput = false, disableAvoidingView = false} = props
  // Until the closing animation has ended.
  const [isMounted, setIsMounted] = useState(isShow)
  if (isShow && !isMounted) setIsMounted(true)

  const [progress] = useState(() => new Animated.Value(0))
  const latestProps = useStableCallback(() => props)
  const isDismissing = useRef(false)
  const hasOpened = useRef(false)

  /** Whether `onCloseAnimationEnd` is still to be called. */
  const hasNextStep = useRef(false)
  const startNextStep = useStableCallback(() => {
    if (hasNextStep.current) delayAction(() => latestProps().onCloseAnimationEnd?.(), CLOSE_CALLBACK_DELAY)
    hasNextStep.current = false
  })
  // The next step also starts if the sheet is unmounted while it closes.
  useEffect(() => () => startNextStep(), [startNextStep])

  useEffect(() => {
    // The layer has really gone only now, which on a busy phone may be later than the end of the animation.
    if (!isMounted) return startNextStep()
    const {duration = 500} = latestProps()
    Animated.timing(progress, {
      toValue: isShow ? 1 : 0,
      duration,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: nativeDriver,
    }).start()
    hasNextStep.current = !isShow && !isDismissing.current
    hasOpened.current = false
    const end = () => {
      hasOpened.current = isShow
      if (isShow) latestProps().onAnimationEnd?.()
      else setIsMounted(false)
    }
    // Timed by the clock and not by the animation, which a phone with reduced motion may skip.
    return clock.after(duration, end)
  }, [isShow, isMounted, progress, latestProps, startNextStep])

  const requestClose = () => {
    isDismissing.current = true
    props.onRequestClose?.()
    // A caller that closes the sheet on request does so at once. If it closes later, that is not because of this press.
    clock.after(100, () => {
      isDismissing.current = false
    })
  }
  const pressBeside = () => {
    // Otherwise the second tap of a double tap on the button that opened the sheet would close it again.
    if (hasOpened.current) requestClose()
  }
  const pressBackdrop = useLimitedPress(allowBackdropPress ? pressBeside : undefined, throttle, 500)

  const slide = {transform: [{translateY: progress.interpolate({inputRange: [0, 1], outputRange: [HEIGHT, 0]})}]}
  return (
    <ModalLayer
      visible={isMounted}
      isLeaving={!isShow}
      labelledBy={props.labelledBy}
      onBack={requestClose}
      onDismiss={props.onDismiss}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.dim, {opacity: progress}]} />
      <KeyboardAvoidingView enabled={!disableAvoidingView} style={styles.fill}>
        <Animated.View style={[styles.column, slide]}>
          {/* The content comes first for keyboards and screen readers, but is shown at the bottom. */}
          <View style={hasTextInput && styles.shrinking}>{props.renderContent?.()}</View>
          <Pressable
            onPress={pressBackdrop}
            tabIndex={-1}
            style={styles.backdrop}
            aria-hidden
            {...getTestID(props.testID && `${props.testID}_overlay_backdrop`)}
          />
        </Animated.View>
      </KeyboardAvoidingView>
      {props.showLoading && <EntryLoading size="small" position="center" fullscreen isAbsolute />}
    </ModalLayer>
  )
})

const styles = StyleSheet.create({
  fill: {flex: 1},
  dim: {backgroundColor: DIM_COLOR},
  column: {flex: 1, flexDirection: 'column-reverse'},
  shrinking: {flexShrink: 1},
  backdrop: {flexGrow: 1, flexShrink: 0, minHeight: 56 + dimensions.statusBarHeight},
})
