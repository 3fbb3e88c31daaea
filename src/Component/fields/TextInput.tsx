import {memo, type ReactNode, type Ref, useId} from 'react'
import {StyleSheet, Text, TextInput as NativeTextInput, View} from 'react-native'
import {type Displayable, useCommonLabel, useTextOf} from '../displayable'
import {ClearSVGIcon} from '../icons'
import {getTestID} from '../testIds'
import {FieldNotes, type FieldSettings, useFieldFocus} from './Textarea'
import {Touchable} from '../buttons/Touchable'
import {colorTokens, inputStyles, placeholderColor, typography} from '../tokens'

export interface TextInputProps {
  inputRef?: Ref<NativeTextInput>
  label?: Displayable
  subLabel?: Displayable
  disabled?: boolean
  error?: Displayable | null
  inputProps?: FieldSettings
  showErrorStyle?: boolean
  /** False keeps the red border without the text. */
  showErrorMessage?: boolean
  prefixComponent?: ReactNode
  suffixComponent?: ReactNode
  testID?: string
  onChange?: (text: string) => void
  /** Called when the field gets the focus for the first time. */
  logEvent?: () => void
  noShadow?: boolean
  assistiveText?: Displayable
  /** Shows a cross that empties the field, instead of `suffixComponent`. */
  useClearAll?: boolean
  /** Counts the characters up to `inputProps.maxLength`. */
  showTextLength?: boolean
}

export const TextInput = memo(function TextInput(props: TextInputProps) {
  const {
    label,
    subLabel,
    disabled = false,
    error,
    inputProps = {},
    prefixComponent,
    suffixComponent,
    onChange,
    useClearAll = false,
  } = props
  const textOf = useTextOf()
  const commonLabel = useCommonLabel()
  const id = useId()
  const {isFocused, onFocus, onBlur} = useFieldFocus(props.logEvent, inputProps)
  const {value, maxLength, numberOfLines = 1, multiline = false} = inputProps
  return (
    <View>
      {!!label && (
        <Text id={id} style={inputStyles.label}>
          {label}
        </Text>
      )}
      {!!subLabel && <Text style={inputStyles.subLabel}>{subLabel}</Text>}
      <View style={isFocused && !props.noShadow && inputStyles.focused}>
        <View
          style={[
            inputStyles.optionItemContainer,
            styles.row,
            (!!error || props.showErrorStyle) && inputStyles.errorContainer,
            disabled && inputStyles.disabledContainer,
          ]}
        >
          {prefixComponent && <View style={styles.prefix}>{prefixComponent}</View>}
          <NativeTextInput
            {...inputProps}
            {...getTestID(props.testID)}
            ref={props.inputRef}
            editable={!disabled && inputProps.editable !== false}
            autoCapitalize="none"
            aria-label={label ? textOf(label) : inputProps['aria-label']}
            aria-labelledby={label ? id : undefined}
            placeholder={textOf(inputProps.placeholder)}
            placeholderTextColor={placeholderColor}
            underlineColorAndroid="transparent"
            onChangeText={onChange}
            onFocus={onFocus}
            onBlur={onBlur}
            style={[
              styles.field,
              multiline ? {minHeight: 22 * numberOfLines} : styles.oneLine,
              inputProps.style,
              disabled && inputStyles.disabledLabel,
            ]}
          />
          {!useClearAll && suffixComponent && <View style={styles.suffix}>{suffixComponent}</View>}
          {useClearAll && !!value && (
            <Touchable
              aria-label={commonLabel('clear')}
              hitSlop={12}
              onPress={() => onChange?.('')}
              style={styles.suffix}
            >
              <ClearSVGIcon width={20} height={20} color={colorTokens.grey} />
            </Touchable>
          )}
        </View>
      </View>
      <FieldNotes
        error={error}
        showErrorMessage={props.showErrorMessage}
        assistiveText={props.assistiveText}
        counter={props.showTextLength && maxLength ? `${value?.length ?? 0}/${maxLength}` : undefined}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  prefix: {marginRight: 8},
  suffix: {marginLeft: 8},
  field: {...typography.BodyLight, flex: 1, minWidth: 0, padding: 0},
  // Extends over the padding of the frame, so that a tap beside the text focuses the field, too.
  oneLine: {height: 46, marginVertical: -12, marginHorizontal: -8, paddingHorizontal: 8, textAlignVertical: 'center'},
})
