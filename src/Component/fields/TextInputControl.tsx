import {memo, useMemo, useState} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {TextInput, type TextInputProps} from './TextInput'

/** What the form library hands a field. An empty `meta` is a field without errors. */
export interface FormFieldProps {
  input: {
    value?: unknown
    onChange?: (value: never) => void
    onFocus?: () => void
    onBlur?: () => void
  }
  meta: {touched?: boolean; error?: Displayable; submitError?: Displayable}
}

export interface TextInputControlProps extends Omit<TextInputProps, 'error' | 'onChange'>, FormFieldProps {
  /** Set by the screen; shows before the field is touched. */
  customError?: Displayable | null
  onInputChange?: (text: string) => void
  containerStyle?: StyleProp<ViewStyle>
  /** The screen's error before the form's own. */
  showCustomErrorFirst?: boolean
}

const asText = (value: unknown) => value === undefined || value === null ? '' : String(value)

export const TextInputControl = memo(function TextInputControl(props: TextInputControlProps) {
  const {input, meta, customError, inputProps, onInputChange, containerStyle, showCustomErrorFirst = false, ...rest} = props
  // What was typed shows at once, whenever the form takes it in.
  const [text, setText] = useState(() => asText(input.value))
  const [formValue, setFormValue] = useState(input.value)
  if (input.value !== formValue) {
    setFormValue(input.value)
    setText(asText(input.value))
  }

  const {touched, error, submitError} = meta
  const isShown = (touched && (error || submitError)) || customError
  const shownError = isShown ? (showCustomErrorFirst && customError) || error || submitError || customError : undefined

  const ownInputProps = useMemo((): TextInputProps['inputProps'] => ({
    ...inputProps,
    value: text,
    onFocus: event => {
      input.onFocus?.()
      inputProps?.onFocus?.(event)
    },
    onBlur: event => {
      input.onBlur?.()
      inputProps?.onBlur?.(event)
    },
  }), [input, inputProps, text])
  const change = (newText: string) => {
    setText(newText)
    onInputChange?.(newText)
    input.onChange?.(newText as never)
  }
  return (
    <View style={[containerStyle, {marginBottom: shownError && rest.showErrorMessage ? 16 : 0}]}>
      <TextInput {...rest} error={shownError} inputProps={ownInputProps} onChange={change} />
    </View>
  )
})
