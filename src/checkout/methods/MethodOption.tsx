import {StyleSheet} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, inputStyles} from '@/Component/tokens'
import {RenderOptionLabel} from '../cards'
import type {PaymentOption} from '../cards'
import {valueOf} from './options'

interface MethodOptionProps extends PaymentOption {
  selected: boolean
  /** Gets a method's code or a card's id. */
  onSelect: (value: string) => void
}

export function MethodOption({selected, onSelect, ...option}: MethodOptionProps) {
  return (
    <Touchable
      role={option.method === 'new' ? 'button' : 'radio'}
      aria-checked={option.method === 'new' ? undefined : selected}
      onPress={() => onSelect(valueOf(option))}
      testID={option.method}
      style={[inputStyles.optionItemContainer, styles.row, selected && styles.selected]}
    >
      <RenderOptionLabel {...option} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {borderRadius: 30, minHeight: 48, justifyContent: 'center'},
  selected: {backgroundColor: appColors[5], borderColor: appColors[20]},
})
