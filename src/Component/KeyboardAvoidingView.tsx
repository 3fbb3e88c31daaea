import {memo} from 'react'
import {KeyboardAvoidingView as SystemView, type KeyboardAvoidingViewProps} from 'react-native'
import {device} from '@/platform/device'

const isIos = device.os === 'ios'

/** Android's window shrinks for the keyboard by itself. */
export const KeyboardAvoidingView = memo(function KeyboardAvoidingView({enabled = isIos, ...rest}: KeyboardAvoidingViewProps) {
  return <SystemView {...rest} enabled={enabled} behavior={isIos ? 'padding' : undefined} />
})
