import {NavigationContext, useIsFocused, useNavigation} from '@react-navigation/native'
import {use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react'
import type {LayoutChangeEvent} from 'react-native'
import {back} from '@/platform/back'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'

/** The keyboard's height and whether it is open. Browsers do not report either, so there it always counts as closed. */
function useKeyboardHeight(): [height: number, isShown: boolean] {
  const [height, setHeight] = useState(0)
  useEffect(() => keyboard.onChange((newHeight, isShown) => setHeight(isShown ? newHeight : 0)), [])
  return [height, height > 0]
}
// Import it as `useKeyboardHeight`, so that lint checks it like any hook.
export {useKeyboardHeight as getKeyboardHeight}

/** Whether the keyboard is open. Browsers do not report that; there a text field with the focus counts. */
export function useIsKeyboardUp(): boolean {
  const [isUp, setIsUp] = useState(false)
  useEffect(() => keyboard.onChange((_, isShown) => setIsUp(isShown)), [])
  return isUp
}

/** Every phone's keyboard is at least this high. */
const MIN_KEYBOARD_HEIGHT = 150
/** In a view lower than this, bars over the list would leave only a few rows visible. */
const MIN_HEIGHT = 350

/**
 * Whether a view has little height left, because of the keyboard or something else, such as open attachments on a small
 * phone. Pass `onLayout` to that view.
 */
export function useIsCramped(): [isCramped: boolean, onLayout: (event: LayoutChangeEvent) => void] {
  const [isCramped, setIsCramped] = useState(false)
  const fullHeight = useRef(0)
  const onLayout = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    fullHeight.current = Math.max(fullHeight.current, layout.height)
    setIsCramped(layout.height < Math.max(MIN_HEIGHT, fullHeight.current - MIN_KEYBOARD_HEIGHT))
  }
  return [isCramped, onLayout]
}

/** Runs the action after the delay, even if the component unmounts in the meantime. */
export function delayAction(action: () => void, delay = 300): void {
  clock.after(delay, action)
}

/** A ref that is true while the component is mounted, for work that may finish after its screen or sheet has closed. */
export function useIsMounted() {
  const isMounted = useRef(true)
  useEffect(() => {
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
  }, [])
  return isMounted
}

/** Whether another screen covers this one. Always false outside of a screen. */
export function useIsCovered(): boolean {
  const screen = use(NavigationContext)
  const [isCovered, setIsCovered] = useState(false)
  useEffect(() => {
    const unsubscribeBlur = screen?.addListener('blur', () => setIsCovered(true))
    const unsubscribeFocus = screen?.addListener('focus', () => setIsCovered(false))
    return () => {
      unsubscribeBlur?.()
      unsubscribeFocus?.()
    }
  }, [screen])
  return isCovered
}

/** True only for the render in which a screen comes back into view, not when it first opens. */
export function useIsReFocused(): boolean {
  const isFocused = useIsFocused()
  const wasFocused = useRef(isFocused)
  useEffect(() => {
    wasFocused.current = isFocused
  })
  return isFocused && !wasFocused.current
}

/** Takes every press of the phone's back button while the screen is in front. */
export function useBackPress(onPress: () => void) {
  const press = useEffectEvent(onPress)
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    return back.onPress(() => {
      press()
      return true
    })
  }, [isFocused])
}

/**
 * Whether the pro closes the screen by its arrow, the phone's back button or a swipe. A notification, the end of a
 * session, and a payment that leads back past a covered screen do not count.
 */
export const isGoingBack = (screen: {isFocused(): boolean}, {type}: {type: string}) =>
  screen.isFocused() && ['GO_BACK', 'POP', 'POP_TO'].includes(type)

/** Runs the action when the pro leaves the screen by going back. */
export function useOnGoBack(action: () => void) {
  const run = useEffectEvent(action)
  const navigation = useNavigation()
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({data}) => {
        if (isGoingBack(navigation, data.action)) run()
      }),
    [navigation],
  )
}

/**
 * Returns a function that is stable between renders and always runs the newest `run`. Passing it to a memoized
 * component does not re-render that. If only an effect calls it, `useEffectEvent` is enough, except in components that
 * are wrapped in `memo`: there, React 19.2 always runs the first version. So do not use hooks that contain it, such as
 * `useOnTurnTrue`, in such components.
 */
export function useStableCallback<Args extends unknown[], Result>(
  run: (...args: Args) => Result,
): (...args: Args) => Result {
  const latest = useRef(run)
  useLayoutEffect(() => {
    latest.current = run
  })
  const [stable] = useState(
    () =>
      (...args: Args) =>
        latest.current(...args),
  )
  return stable
}

/** Runs the action each time the flag turns from false to true, but not if it is true at the first render. */
export function useOnTurnTrue(flag: boolean, action: () => void): void {
  const run = useEffectEvent(action)
  const previousFlag = useRef(flag)
  useEffect(() => {
    if (flag && !previousFlag.current) run()
    previousFlag.current = flag
  }, [flag])
}

/** Most loading takes less time, and an indicator for it would only flicker. */
const INDICATOR_DELAY_MS = 300

/** True once something has lasted long enough to need a loading indicator. */
export function useDelayedFlag(isOn: boolean): boolean {
  const [isLong, setIsLong] = useState(false)
  useEffect(() => {
    if (isOn) return clock.after(INDICATOR_DELAY_MS, () => setIsLong(true))
    setIsLong(false)
  }, [isOn])
  return isOn && isLong
}
