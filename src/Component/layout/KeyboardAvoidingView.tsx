import {memo} from 'react'
import {KeyboardAvoidingView as SystemView, type KeyboardAvoidingViewProps} from 'react-native'

/**
 * Keeps its content above the keyboard on every phone. The padding is the actual overlap with the keyboard, so there is
 * none on an Android phone whose window shrinks by itself.
 */
export const KeyboardAvoidingView = memo(function KeyboardAvoidingView(props: KeyboardAvoidingViewProps) {
  return <SystemView {...props} behavior="padding" />
})
