import type {ReactNode} from 'react'
import {type PressableProps, View} from 'react-native'
import {device} from '@/platform/device'
import {type PressHandler, type throttle, useLimitedPress} from './pressLimits'

export interface PressProps extends Omit<PressableProps, 'children' | 'style' | 'onPress'> {
  onPress?: PressHandler | (() => void) | null
  children?: ReactNode
}

/**
 * The props that `Touchable`, `Ripple` and the older pressables pass to `Pressable`: a role, the rate-limited handler,
 * and a substitute for `hitSlop` in browsers.
 */
export function usePressable(
  {onPress, disabled, children, ...rest}: PressProps,
  createLimiter: typeof throttle,
  windowMs: number,
) {
  const press = useLimitedPress(onPress, createLimiter, windowMs)
  return {
    // Something that cannot be pressed is no button to a screen reader.
    role: onPress ? ('button' as const) : undefined,
    'aria-disabled': disabled ?? undefined,
    ...rest,
    disabled,
    onPress: press,
    children:
      device.isBrowser && rest.hitSlop ? (
        <>
          <HitSlopArea hitSlop={rest.hitSlop} />
          {children}
        </>
      ) : (
        children
      ),
  }
}

/** The `hitSlop` that extends a control of this size to a touch target of 44 points. */
export const hitSlopFor = (size: number) => Math.max(0, (44 - size) / 2)

/** Stands in for `hitSlop`, which browsers lack: an invisible layer that extends the touch area. */
function HitSlopArea({hitSlop}: Required<Pick<PressableProps, 'hitSlop'>>) {
  const {
    top = 0,
    left = 0,
    right = 0,
    bottom = 0,
  } = typeof hitSlop === 'number' ? {top: hitSlop, left: hitSlop, right: hitSlop, bottom: hitSlop} : (hitSlop ?? {})
  return <View style={{position: 'absolute', top: -top, left: -left, right: -right, bottom: -bottom}} />
}
