import {type ComponentProps, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '../displayable'
import {Gradient} from '@/platform/gradient'
import {Button} from '../buttons/Button'
import {FooterButtonWrapper} from '../bars/FooterButtonWrapper'
import {RadioButton} from './RadioButton'

/** The props of one `RadioButton`. An option with its own `onPress` runs it and confirms the form at once. */
type RadioOption<Value> = Omit<ComponentProps<typeof RadioButton>, 'value' | 'selected' | 'onPress'> & {
  value: Value
  onPress?: (value: Value) => void
}

export interface RadioFormProps<Value> {
  options: ReadonlyArray<RadioOption<Value>>
  selectedValue?: Value
  confirmButtonLabel?: Displayable
  onConfirm?: (value: Value) => void
  hideConfirmButton?: boolean
}

export function RadioForm<Value>({
  options,
  selectedValue,
  confirmButtonLabel,
  onConfirm,
  hideConfirmButton = false,
}: RadioFormProps<Value>) {
  const [chosen, setChosen] = useState(selectedValue)
  const choice = options.find(option => option.value === chosen)
  return (
    <View style={styles.form}>
      <View style={styles.form}>
        <ScrollView style={styles.form} contentContainerStyle={styles.list} role="radiogroup">
          {options.map(({onPress, value, ...option}) => (
            <View key={String(value)} style={styles.option}>
              <RadioButton
                {...option}
                value={value}
                selected={value === chosen}
                onPress={() => {
                  if (!onPress) return setChosen(value)
                  onPress(value)
                  onConfirm?.(value)
                }}
              />
            </View>
          ))}
        </ScrollView>
        <View style={styles.fade} pointerEvents="none">
          <Gradient angle={180} colors={['rgba(255, 255, 255, 0.01)', '#FFFFFF']} style={styles.fill} />
        </View>
      </View>
      {!hideConfirmButton && (
        <FooterButtonWrapper style={styles.footer}>
          <Button
            color="appColor"
            disabled={!choice}
            onPress={() => {
              if (choice) onConfirm?.(choice.value)
            }}
            label={
              confirmButtonLabel || <FormattedMessage id="componentV2.radioSheetBottom.confirm" defaultMessage="確定" />
            }
          />
        </FooterButtonWrapper>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  form: {flexShrink: 1},
  list: {paddingHorizontal: 16, paddingTop: 16, paddingBottom: 30},
  option: {marginBottom: 8},
  fade: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 30},
  fill: {flex: 1},
  footer: {borderTopWidth: 0, paddingTop: 0},
})
