import {StyleSheet, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {DropdownControl} from '@/Component/fields/DropdownControl'
import {KeepFieldsRegistered, useFormField} from '@/Component/fields/formFields'
import type {ScrollToInput} from '@/Component/fields/useScrollToInput'
import type {PriceType} from '../../requests'
import {PriceField} from './PriceField'
import {offeredPriceTypes, priceTypeMessages, quoteLabel} from './texts'
import {PRICE_FIELDS} from './usePriceRules'

interface PriceSectionProps {
  label?: Displayable
  /** The price types to choose from; all by default. */
  allowOptions?: readonly PriceType[]
  /** Replaces the labels of some price types. */
  optionLabel?: Partial<Record<PriceType, Displayable>>
  containerStyle?: StyleProp<ViewStyle>
  scrollToInput?: ScrollToInput
}

/** The fields of a price: type, amounts and unit. They hold text, which `priceOf` turns into numbers. */
export function PriceSection({allowOptions, ...props}: PriceSectionProps) {
  const types = offeredPriceTypes(allowOptions)
  return types[0] ? <ChosenPrice {...props} types={types} firstType={types[0]} /> : null
}

interface ChosenPriceProps extends Omit<PriceSectionProps, 'allowOptions'> {
  types: readonly PriceType[]
  firstType: PriceType
}

function ChosenPrice({types, firstType, label = quoteLabel, optionLabel, ...props}: ChosenPriceProps) {
  const field = useFormField('priceType', {defaultValue: firstType})
  const options = types.map(type => ({
    value: type,
    label: optionLabel?.[type] ?? <FormattedMessage {...priceTypeMessages[type]} />,
  }))
  return (
    <View style={[styles.section, props.containerStyle]}>
      <DropdownControl {...field} label={label} optionListTitle={label} options={options} />
      <KeepFieldsRegistered names={PRICE_FIELDS} />
      <PriceField scrollToInput={props.scrollToInput} />
    </View>
  )
}

const styles = StyleSheet.create({section: {rowGap: 8}})
