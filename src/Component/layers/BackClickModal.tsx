import {memo, type ReactNode, useEffect, useRef, useState} from 'react'
import {Animated, Easing, KeyboardAvoidingView, Pressable, StyleSheet, View} from 'react-native'
import {clock} from '@/platform/clock'
import {EntryLoading} from '../waiting/EntryLoading'
import {delayAction, useSteady} from '../hooks'
import {ModalLayer} from './ModalLayer'
import {throttle, useLimitedPress} from '../buttons/pressLimits'
import {getTestID} from '../testIds'
import {DIM_COLOR, dimensions, HEIGHT, nativeDriver} from '../tokens'

export interface BackClickModalProps {
  isShow?: boolean
  /** Length of the slide in and out, in ms. */
  duration?: number
  /** False: a press beside the content does nothing. */
  allowBackdropPress?: boolean
  /** The content shrinks to stay above the keyboard. */
  hasTextInput?: boolean
  disableAvoidingView?: boolean
  /** Lays the loading dots over everything. */
  showLoading?: boolean
  testID?: string
  labelledBy?: string
  renderContent?: () => ReactNode
  /** A press beside the content, the back button or Escape. The caller decides whether to close. */
  onRequestClose?: () => void
  onAnimationEnd?: () => void
  /**
   * Once after the sheet has left, for the step that follows it: the next sheet, picker or screen.
   * Not after a close by the backdrop or the back button, which chose no step.
   */
  onCloseAnimationEnd?: () => void
  onDismiss?: () => void
}

/** How long after the slide the next step begins. */
const REST_AFTER_CLOSE = 200

/** A sheet's stage: the content slides up from below over the dimmed screen. */
export const BackClickModal = memo(function BackClickModal(props: BackClickModalProps) {
  const {isShow = false, allowBackdropPress = true, hasTextInput = false, disableAvoidingView = false} = props
  const [isUp, setIsUp] = useState(isShow)
  if (isShow && !isUp) setIsUp(true)

  const [progress] = useState(() => new Animated.Value(0))
  const newest = useSteady(() => props)
  const isDismissing = useRef(false)
  const hasArrived = useRef(false)

  const hasNextStep = useRef(false)
  const takeNextStep = useSteady(() => {
    if (hasNextStep.current) delayAction(() => newest().onCloseAnimationEnd?.(), REST_AFTER_CLOSE)
    hasNextStep.current = false
  })
  useEffect(() => takeNextStep, [takeNextStep])

  useEffect(() => {
    // Only now has the layer gone, however late a busy phone is with that.
    if (!isUp) return takeNextStep()
    const {duration = 500} = newest()
    Animated.timing(progress, {
      toValue: isShow ? 1 : 0,
      duration,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: nativeDriver,
    }).start()
    hasNextStep.current = !isShow && !isDismissing.current
    hasArrived.current = false
    const end = () => {
      hasArrived.current = isShow
      if (isShow) newest().onAnimationEnd?.()
      else setIsUp(false)
    }
    // The steps follow the clock and not the animation, which a phone set to less motion may skip.
    return clock.after(duration, end)
  }, [isShow, isUp, progress, newest, takeNextStep])

  const requestClose = () => {
    isDismissing.current = true
    props.onRequestClose?.()
    // A caller that obeys has closed by then; a later close is its own decision.
    clock.after(100, () => {
      isDismissing.current = false
    })
  }
  const pressBeside = () => {
    // The second half of a double tap on what opened the sheet would close it again.
    if (hasArrived.current) requestClose()
  }
  const pressBackdrop = useLimitedPress(allowBackdropPress ? pressBeside : undefined, throttle, 500)

  const slide = {transform: [{translateY: progress.interpolate({inputRange: [0, 1], outputRange: [HEIGHT, 0]})}]}
  return (
    <ModalLayer
      visible={isUp}
      isLeaving={!isShow}
      labelledBy={props.labelledBy}
      onBack={requestClose}
      onDismiss={props.onDismiss}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.dim, {opacity: progress}]} />
      <KeyboardAvoidingView behavior="padding" enabled={!disableAvoidingView} style={styles.fill}>
        <Animated.View style={[styles.column, slide]}>
          {/* First for keyboards and screen readers, last on the screen. */}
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
