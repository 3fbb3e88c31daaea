import {type ReactElement, type Ref, memo, useEffect, useRef, useState} from 'react'
import {StyleSheet, TextInput as SystemInput, type TextInputProps as SystemProps, Text, View} from 'react-native'
import {device} from '@/platform/device'
import {pointer} from '@/platform/pointer'
import {ProgressCircle} from '../../waiting/ProgressCircle'
import {type Displayable, useTextOf} from '../../displayable'
import {colorsV1, typographyV1} from '../../tokens'
import {cutText} from './cutText'
import {shownError, type FieldBinding} from '../binding'

interface TextInputProps extends Partial<FieldBinding<string | number, string>> {
  label?: Displayable
  /** Shown while the form holds no value. */
  value?: string
  textInputProps?: SystemProps
  /** The maximum number of characters. Also shows a counter. */
  lengthLimit?: number
  /** With the numeric keyboard: the largest value. Decimals are cut to two. */
  max?: number
  prefix?: Displayable
  leadingIcon?: ReactElement
  trailingIcon?: ReactElement
  loading?: boolean
  customTextareaHeight?: number
  showErrorMessage?: boolean
  /** Marks the field as wrong without an error message. */
  showErrorStyle?: boolean
  /** Shown whether or not the field was touched. */
  customError?: Displayable
  assistiveText?: Displayable
  hideAssistiveSpace?: boolean
  /** Looks focused, for a field whose menu is open. */
  focused?: boolean
  inputRef?: Ref<SystemInput>
  /** Called when the field gets the focus for the first time. */
  logEvent?: () => void
  onTextChange?: (text: string) => void
  customInputListener?: (text: string) => void
  /** Called with true when the field mounts, unless it is required and empty, and then on each change. */
  onTextUpdate?: (hasText: boolean) => void
  isRequired?: boolean
}

/**
 * The older, Material-style text field, with one line below for its error, hint and counter. Most forms use the other
 * `TextInput`, in `fields/`.
 */
export const TextInput = memo(function TextInput(props: TextInputProps) {
  const {
    input,
    meta,
    label,
    value,
    textInputProps = {},
    lengthLimit = 0,
    max = 0,
    prefix,
    leadingIcon,
    trailingIcon,
    loading = false,
    customTextareaHeight,
    showErrorStyle = false,
    customError,
    focused = false,
    inputRef,
    logEvent,
    onTextChange,
    customInputListener,
    onTextUpdate,
    isRequired = false,
    hideAssistiveSpace = false,
  } = props
  const {editable = true, multiline = false} = textInputProps
  const [isFocused, setIsFocused] = useState(focused)
  const [previousFocused, setPreviousFocused] = useState(focused)
  if (focused !== previousFocused) {
    setPreviousFocused(focused)
    setIsFocused(focused)
  }
  const isLogged = useRef(false)
  // While a Chinese character is being composed, its letters may exceed the limit, and the browser cuts the result. All
  // other text is cut here, because a browser would cut an emoji in half.
  const [isComposing, setIsComposing] = useState(false)
  const textOf = useTextOf()

  const reportInitialText = useRef(() => {
    if (input?.value !== '' || !isRequired) onTextUpdate?.(true)
  })
  useEffect(() => reportInitialText.current(), [])

  const change = (typed: string) => {
    const isNumeric = textInputProps.keyboardType === 'numeric' && max !== 0
    const text = isNumeric
      ? cutNumber(typed, max)
      : lengthLimit > 0 && !isComposing
        ? cutText(typed, lengthLimit)
        : typed
    input?.onChange?.(text)
    onTextChange?.(text)
    customInputListener?.(text)
    onTextUpdate?.(text !== '')
  }

  const shownValue = input?.value ? String(input.value) : value || ''
  const error = shownError(meta) || customError
  const hasErrorStyle = !!error || showErrorStyle
  const field = (
    <SystemInput
      ref={inputRef}
      underlineColorAndroid="transparent"
      autoCorrect={false}
      aria-label={textOf(label) || undefined}
      {...(isRequired && {'aria-required': true})}
      {...textInputProps}
      editable={editable}
      value={shownValue}
      placeholderTextColor={placeholderTextColor}
      maxLength={lengthLimit > 0 && (isComposing || !device.isBrowser) ? lengthLimit : textInputProps.maxLength}
      onChange={event => {
        setIsComposing('isComposing' in event.nativeEvent && event.nativeEvent.isComposing === true)
        textInputProps.onChange?.(event)
      }}
      onChangeText={change}
      onFocus={event => {
        input?.onFocus?.()
        textInputProps.onFocus?.(event)
        if (!isLogged.current) {
          isLogged.current = true
          logEvent?.()
        }
        setIsFocused(true)
      }}
      onBlur={event => {
        setIsFocused(false)
        // An error line that appears now would move the button that is just being pressed.
        pointer.afterPress(() => {
          input?.onBlur?.()
          textInputProps.onBlur?.(event)
        })
      }}
      style={[
        styles.text,
        multiline ? styles.area : styles.line,
        (!!leadingIcon || !!prefix) && styles.afterStart,
        !editable && styles.disabledText,
        textInputProps.style,
      ]}
    />
  )
  const activeColor = hasErrorStyle ? colorsV1.error : isFocused ? colorsV1.surfaceGrey : colorsV1.outline
  const border = {borderColor: editable ? activeColor : colorsV1.outline}
  const trailing = loading ? <ProgressCircle /> : trailingIcon
  return (
    <View>
      {!!label && (
        <Text style={[styles.label, hasErrorStyle && textInputStyles.errorLabel, !editable && styles.disabledText]}>
          {label}
        </Text>
      )}
      {multiline ? (
        <View style={[styles.areaBox, {height: customTextareaHeight ?? textareaHeight}, border]}>{field}</View>
      ) : (
        <View style={[styles.container, border]}>
          {leadingIcon && <View style={styles.leading}>{leadingIcon}</View>}
          {!!prefix && <Text style={styles.prefix}>{prefix}</Text>}
          {field}
          {trailing && <View style={styles.trailing}>{trailing}</View>}
        </View>
      )}
      {!hideAssistiveSpace && <FooterLine {...props} error={error} length={shownValue.length} />}
    </View>
  )
})

interface FooterLineProps extends Pick<TextInputProps, 'showErrorMessage' | 'assistiveText' | 'lengthLimit'> {
  error?: Displayable
  length: number
}

function FooterLine({error, showErrorMessage = true, assistiveText, lengthLimit = 0, length}: FooterLineProps) {
  if (error && showErrorMessage)
    return (
      <Text role="alert" style={textInputStyles.errorText}>
        {error}
      </Text>
    )
  return (
    <View style={styles.below}>
      <Text style={[textInputStyles.assistiveText, styles.grow]}>{assistiveText || ' '}</Text>
      {lengthLimit > 0 && (
        <Text style={textInputStyles.assistiveText}>
          {length}/{lengthLimit}
        </Text>
      )}
    </View>
  )
}

/** Limits an amount to `max` and two decimals. Text that is not a positive number is left as typed. */
function cutNumber(text: string, max: number): string {
  const amount = Number(text)
  if (!(amount > 0)) return text
  if (amount > max) return String(max)
  const point = text.indexOf('.')
  return point < 0 ? text : text.slice(0, point + 3)
}

const placeholderTextColor = colorsV1.disabled
const textInputHeight = 56
const textareaHeight = 92

export const textInputStyles = StyleSheet.create({
  errorLabel: {color: colorsV1.error},
  errorText: {...typographyV1.Caption, color: colorsV1.error, marginTop: 4},
  assistiveText: {...typographyV1.Caption, color: colorsV1.surfaceGrey},
})

const styles = StyleSheet.create({
  label: {...typographyV1.Title, color: colorsV1.surfaceBlack, marginBottom: 8},
  container: {
    borderWidth: 1,
    borderColor: colorsV1.outline,
    borderRadius: 8,
    minHeight: textInputHeight,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colorsV1.white,
  },
  areaBox: {
    borderWidth: 1,
    borderColor: colorsV1.outline,
    borderRadius: 8,
    backgroundColor: colorsV1.white,
    overflow: 'hidden',
  },
  text: {...typographyV1.Subtitle1, flex: 1, minWidth: 0, outlineStyle: 'solid', outlineWidth: 0},
  line: {paddingHorizontal: 16, paddingVertical: 12},
  afterStart: {paddingLeft: 0},
  area: {padding: 16, textAlignVertical: 'top'},
  disabledText: {color: colorsV1.disabled},
  leading: {marginLeft: 8, marginRight: 8},
  prefix: {...typographyV1.Body2, color: colorsV1.disabled, marginLeft: 16, minWidth: 16, paddingRight: 4},
  trailing: {marginRight: 16},
  below: {flexDirection: 'row', marginTop: 4},
  grow: {flex: 1},
})

/** Sizes and styles for controls that are shown beside such fields. */
export const textInputMetrics = {placeholderTextColor, textInputHeight, textareaHeight, styles}
