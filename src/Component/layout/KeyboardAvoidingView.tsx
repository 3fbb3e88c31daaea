import {memo} from 'react'
import {KeyboardAvoidingView as SystemView, type KeyboardAvoidingViewProps} from 'react-native'

/**
 * Keeps its content clear of the keyboard on every phone. The room is measured against the keyboard,
 * so an Android window that shrinks by itself gets none on top.
 */
export const KeyboardAvoidingView = memo(function KeyboardAvoidingView(props: KeyboardAvoidingViewProps) {
  return <SystemView {...props} behavior="padding" />
})
