import {memo} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {type FieldBinding, useFieldText} from './binding'
import {TextInput, type TextInputProps} from './TextInput'

export interface TextInputControlProps
  extends Omit<TextInputProps, 'error' | 'onChange'>, FieldBinding<unknown, string> {
  /** Set by the screen, and shown even before the field is touched. The form's own error comes first. */
  customError?: Displayable | null
  onInputChange?: (text: string) => void
  containerStyle?: StyleProp<ViewStyle>
  /** Shows `customError` rather than the form's own error. */
  showCustomErrorFirst?: boolean
}

export const TextInputControl = memo(function TextInputControl(props: TextInputControlProps) {
  const {
    input,
    meta = {},
    customError,
    inputProps,
    onInputChange,
    containerStyle,
    showCustomErrorFirst = false,
    ...rest
  } = props
  const [boundProps, change] = useFieldText(input, inputProps)

  const {touched, error, submitError} = meta
  const isShown = (touched && (error || submitError)) || customError
  const shown = isShown ? (showCustomErrorFirst && customError) || error || submitError || customError : undefined
  return (
    <View style={[containerStyle, {marginBottom: shown && rest.showErrorMessage ? 16 : 0}]}>
      <TextInput
        {...rest}
        error={shown}
        inputProps={boundProps}
        onChange={text => {
          onInputChange?.(text)
          change(text)
        }}
      />
    </View>
  )
})
