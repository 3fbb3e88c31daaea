import {NavigationContext, useIsFocused, useNavigation} from '@react-navigation/native'
import {use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react'
import type {LayoutChangeEvent} from 'react-native'
import {back} from '@/platform/back'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'

/** The keyboard's height (0 while it is down) and whether it shows. */
function useKeyboardHeight(): [height: number, isShown: boolean] {
  const [height, setHeight] = useState(0)
  useEffect(() => keyboard.onChange((newHeight, isShown) => setHeight(isShown ? newHeight : 0)), [])
  return [height, height > 0]
}
export {useKeyboardHeight as getKeyboardHeight}

/** Whether something is being written. A browser does not tell of its keyboard; there the focus of a field counts. */
export function useIsKeyboardUp(): boolean {
  const [isUp, setIsUp] = useState(false)
  useEffect(() => keyboard.onChange((_, isShown) => setIsUp(isShown)), [])
  return isUp
}

/** No keyboard is lower. */
const KEYBOARD_HEIGHT = 150
/** What lies over a list would leave it a few rows. */
const LITTLE_ROOM = 350

/**
 * Whether a keyboard has taken much of the room, or little is left for another reason, such as open attachments on a small
 * phone. The second goes to the view whose room it is.
 */
export function useIsCramped(): [isCramped: boolean, onLayout: (event: LayoutChangeEvent) => void] {
  const [isCramped, setIsCramped] = useState(false)
  const fullHeight = useRef(0)
  const onLayout = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    fullHeight.current = Math.max(fullHeight.current, layout.height)
    setIsCramped(layout.height < Math.max(LITTLE_ROOM, fullHeight.current - KEYBOARD_HEIGHT))
  }
  return [isCramped, onLayout]
}

/** Runs once, later, whatever happens meanwhile. */
export function delayAction(action: () => void, delay = 300): void {
  clock.after(delay, action)
}

/** For what goes on after a press: by its end the screen or layer may have been closed. */
export function useIsOpen() {
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])
  return isOpen
}

/** Whether another screen lies over this one. What stands on no screen is never covered. */
export function useIsCovered(): boolean {
  const screen = use(NavigationContext)
  const [isCovered, setIsCovered] = useState(false)
  useEffect(() => {
    const releases = [
      screen?.addListener('blur', () => setIsCovered(true)),
      screen?.addListener('focus', () => setIsCovered(false)),
    ]
    return () => releases.forEach(release => release?.())
  }, [screen])
  return isCovered
}

/** True for the one drawing in which a screen is back in view; not when it first opens. */
export function useIsReFocused(): boolean {
  const isFocused = useIsFocused()
  const wasFocused = useRef(isFocused)
  useEffect(() => {
    wasFocused.current = isFocused
  })
  // The answer belongs to this drawing alone.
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
 * Of what closes a screen: its arrow, the phone's button or a swipe, and not a notification or the end of a session. Nor is
 * it the pro's wish where a payment leads back past a screen that another one covers.
 */
export const isGoingBack = (screen: {isFocused(): boolean}, {type}: {type: string}) =>
  screen.isFocused() && ['GO_BACK', 'POP', 'POP_TO'].includes(type)

/** Acts as the pro leaves the screen by going back. */
export function useGoesBack(act: () => void) {
  const run = useEffectEvent(act)
  const navigation = useNavigation()
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({data: {action}}) => {
        if (isGoingBack(navigation, action)) run()
      }),
    [navigation],
  )
}

/**
 * The same function at every drawing, which runs the newest one: who gets it is not drawn again for its sake.
 * What only an effect calls may be React's own `useEffectEvent`, but for components in `memo`.
 */
export function useSteady<Args extends unknown[], Result>(run: (...args: Args) => Result): (...args: Args) => Result {
  const latest = useRef(run)
  useLayoutEffect(() => {
    latest.current = run
  })
  const [steady] = useState(
    () =>
      (...args: Args) =>
        latest.current(...args),
  )
  return steady
}

/** Acts each time a flag turns from false to true; not when it is true already at the first drawing. */
export function useTurnsTrue(flag: boolean, act: () => void): void {
  const run = useEffectEvent(act)
  const before = useRef(flag)
  useEffect(() => {
    if (flag && !before.current) run()
    before.current = flag
  }, [flag])
}

/** Most waits are over sooner; a sign for them would only flicker. */
const QUIET_MS = 300

/** True once something has lasted long enough to need a sign. */
export function useLasting(isOn: boolean): boolean {
  const [isLong, setIsLong] = useState(false)
  useEffect(() => (isOn ? clock.after(QUIET_MS, () => setIsLong(true)) : setIsLong(false)), [isOn])
  return isOn && isLong
}
