import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {FieldBinding} from '@/Component/fields/binding'
import {RadioButton} from '@/Component/fields/RadioButton'
import type {RadioButtonProps} from '@/Component/fields/RadioButton'
import type {Displayable} from '@/Component/displayable'
import {inputStyles} from '@/Component/tokens'

export interface RadioAnswer {
  /** `value` of the chosen option. */
  value: string
  /** Typed under an option with a text box. */
  other?: string
}

export type RadioOption = Omit<
  RadioButtonProps<string>,
  'value' | 'selected' | 'onPress' | 'onTextChange' | 'testID'
> & {
  value: string
}

interface RadioControlProps extends FieldBinding<RadioAnswer> {
  label?: Displayable
  options: readonly RadioOption[]
  testID?: string
}

/** A form field with several options, some of which have a text box. */
export function RadioControl({input, meta = {}, label, options, testID}: RadioControlProps) {
  // Without an answer the form holds an empty string.
  const answer = input.value || undefined
  /** The option whose text box the pro has left: its error may then show. */
  const [blurredOption, setBlurredOption] = useState<string>()

  const choose = (value: string) => {
    if (value === answer?.value) return
    setBlurredOption(undefined)
    input.onChange?.({value})
  }
  const isErrorDue = (option: RadioOption) =>
    option.value === answer?.value && (option.type === 'textInput' ? blurredOption === option.value : meta.touched)

  return (
    <View role="radiogroup" style={styles.options}>
      {!!label && <Text style={inputStyles.label}>{label}</Text>}
      {options.map((option, index) => (
        <View key={option.value}>
          <RadioButton
            {...option}
            selected={option.value === answer?.value}
            onPress={choose}
            onTextChange={other => input.onChange?.({value: option.value, other})}
            testID={testID && `${testID}_${index}`}
            textInputConfig={{
              ...option.textInputConfig,
              value: answer?.other ?? '',
              onFocus(event) {
                input.onFocus?.()
                option.textInputConfig?.onFocus?.(event)
              },
              onBlur() {
                setBlurredOption(option.value)
                input.onBlur?.()
                option.textInputConfig?.onBlur?.()
              },
            }}
          />
          {isErrorDue(option) && !!meta.error && (
            <Text role="alert" style={inputStyles.errorText}>
              {meta.error}
            </Text>
          )}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  options: {rowGap: 8},
})
