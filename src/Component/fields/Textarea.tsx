import {type Ref, useId, useRef, useState} from 'react'
import {
  StyleSheet,
  Text,
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
  View,
} from 'react-native'
import {pointer} from '@/platform/pointer'
import {type Displayable, useTextOf} from '../displayable'
import {getTestID} from '../testIds'
import {appColors, colorTokens, inputStyles, placeholderColor, typography} from '../tokens'

/** Settings for the phone's own text field. */
export type FieldSettings = Omit<NativeTextInputProps, 'placeholder' | 'value'> & {
  placeholder?: Displayable
  value?: string
}

export interface TextareaProps {
  inputRef?: Ref<NativeTextInput>
  label?: Displayable
  disabled?: boolean
  error?: Displayable | null
  assistiveText?: Displayable
  inputProps?: FieldSettings
  showErrorStyle?: boolean
  showErrorMessage?: boolean
  testID?: string
  onChange?: (text: string) => void
  /** Called when the field gets the focus for the first time. */
  logEvent?: () => void
  customTextareaHeight?: number
}

export function Textarea(props: TextareaProps) {
  const {
    label,
    disabled = false,
    error,
    assistiveText,
    inputProps = {},
    showErrorMessage = true,
    customTextareaHeight: height = 140,
  } = props
  const textOf = useTextOf()
  const id = useId()
  const {isFocused, onFocus, onBlur} = useFieldFocus(props.logEvent, inputProps)
  const {maxLength, value} = inputProps
  return (
    <View>
      {!!label && (
        <Text id={id} style={inputStyles.label}>
          {label}
        </Text>
      )}
      <View style={isFocused && inputStyles.focused}>
        <View
          style={[
            styles.box,
            {height},
            !!maxLength && styles.withCounter,
            (!!error || props.showErrorStyle) && inputStyles.errorContainer,
            disabled && inputStyles.disabledContainer,
          ]}
        >
          <NativeTextInput
            {...inputProps}
            {...getTestID(props.testID)}
            ref={props.inputRef}
            multiline
            editable={!disabled && inputProps.editable !== false}
            aria-label={label ? textOf(label) : inputProps['aria-label']}
            aria-labelledby={label ? id : undefined}
            placeholder={textOf(inputProps.placeholder)}
            placeholderTextColor={placeholderColor}
            underlineColorAndroid="transparent"
            onChangeText={props.onChange}
            onFocus={onFocus}
            onBlur={onBlur}
            style={[styles.field, inputProps.style, disabled && inputStyles.disabledLabel]}
          />
          {!!maxLength && (
            <Text style={styles.counter}>
              {typeof value === 'string' ? value.length : 0}/{maxLength}
            </Text>
          )}
        </View>
      </View>
      <FieldNotes error={error} showErrorMessage={showErrorMessage} assistiveText={assistiveText} />
    </View>
  )
}

/** Tracks whether a field has the focus, and calls `logEvent` the first time. */
export function useFieldFocus(
  logEvent: (() => void) | undefined,
  {onFocus, onBlur}: Pick<FieldSettings, 'onFocus' | 'onBlur'>,
) {
  const [isFocused, setIsFocused] = useState(false)
  const isLogged = useRef(false)
  return {
    isFocused,
    onFocus: (event: Parameters<NonNullable<NativeTextInputProps['onFocus']>>[0]) => {
      if (!isLogged.current) {
        isLogged.current = true
        logEvent?.()
      }
      setIsFocused(true)
      onFocus?.(event)
    },
    onBlur: (event: Parameters<NonNullable<NativeTextInputProps['onBlur']>>[0]) => {
      setIsFocused(false)
      // An error line that appears now would move the button that is just being pressed.
      pointer.afterPress(() => onBlur?.(event))
    },
  }
}

interface FieldNotesProps {
  error?: Displayable | null
  showErrorMessage?: boolean
  assistiveText?: Displayable
  /** Such as 3/20. */
  counter?: string
}

/** The line under a field: its error, or else a hint and the length of the text. */
export function FieldNotes({error, showErrorMessage = true, assistiveText, counter}: FieldNotesProps) {
  if (error)
    return showErrorMessage ? (
      <Text role="alert" style={inputStyles.errorText}>
        {error}
      </Text>
    ) : null
  if (!assistiveText && !counter) return null
  return (
    <View style={inputStyles.assistiveRow}>
      <Text style={inputStyles.assistiveText}>{assistiveText}</Text>
      {!!counter && <Text style={inputStyles.textLength}>{counter}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    backgroundColor: colorTokens.white,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 23,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  withCounter: {paddingBottom: 30},
  // Extends to the edges of the frame, so that a tap there focuses the field. The space is a border because scrolled
  // text would show in a padding.
  field: {
    ...typography.BodyLight,
    flex: 1,
    marginTop: -12,
    marginHorizontal: -16,
    borderWidth: 12,
    borderBottomWidth: 0,
    padding: 0,
    paddingHorizontal: 4,
    borderColor: 'transparent',
    textAlignVertical: 'top',
  },
  counter: {...typography.Tiny, color: appColors.main, position: 'absolute', right: 16, bottom: 8},
})
