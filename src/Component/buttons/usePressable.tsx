import type {ReactNode} from 'react'
import {type PressableProps, View} from 'react-native'
import {device} from '@/platform/device'
import {type PressHandler, type throttle, useLimitedPress} from './pressLimits'

export interface PressProps extends Omit<PressableProps, 'children' | 'style' | 'onPress'> {
  onPress?: PressHandler | (() => void) | null
  children?: ReactNode
}

/** What all pressables hand the phone's own: a role, the newest handler behind its limit, and presses beside a small control. */
export function usePressable(
  {onPress, disabled, children, ...rest}: PressProps,
  kind: typeof throttle,
  windowMs: number,
) {
  const press = useLimitedPress(onPress, kind, windowMs)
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
          <Reach hitSlop={rest.hitSlop} />
          {children}
        </>
      ) : (
        children
      ),
  }
}

/** The `hitSlop` that makes a control of this size as large as a thumb needs it. */
export const reachOf = (size: number) => Math.max(0, (44 - size) / 2)

/** Browsers know no `hitSlop`; there an unseen layer takes the presses beside a small control. */
function Reach({hitSlop}: Required<Pick<PressableProps, 'hitSlop'>>) {
  const {
    top = 0,
    left = 0,
    right = 0,
    bottom = 0,
  } = typeof hitSlop === 'number' ? {top: hitSlop, left: hitSlop, right: hitSlop, bottom: hitSlop} : (hitSlop ?? {})
  return <View style={{position: 'absolute', top: -top, left: -left, right: -right, bottom: -bottom}} />
}
