import {useIntl} from 'react-intl'
import {View} from 'react-native'
import {KeepFieldsRegistered, useFormField} from '@/Component/fields/formFields'
import type {ScrollToInput} from '@/Component/fields/useScrollToInput'
import type {PriceType} from '../../../requests'
import {offeredPriceTypes, priceFormMessages, priceTypeMessages} from '../texts'
import {PRICE_FIELDS} from '../usePriceRules'
import {PriceField} from './PriceField'
import {SelectPicker} from './SelectPicker'

interface PriceSectionProps {
  label?: string
  /** The price types to choose from; all by default. */
  allowOptions?: readonly PriceType[]
  /** Replaces the labels of some price types. */
  optionLabel?: Partial<Record<PriceType, string>>
  scrollToInput?: ScrollToInput
}

/** The fields of a price, with the bordered inputs and pop-up menus of the older screens. */
export function PriceSection({allowOptions, ...props}: PriceSectionProps) {
  const types = offeredPriceTypes(allowOptions)
  return types[0] ? <ChosenPrice {...props} types={types} firstType={types[0]} /> : null
}

interface ChosenPriceProps extends Omit<PriceSectionProps, 'allowOptions'> {
  types: readonly PriceType[]
  firstType: PriceType
}

function ChosenPrice({types, firstType, label, optionLabel, scrollToInput}: ChosenPriceProps) {
  const {formatMessage} = useIntl()
  const field = useFormField('priceType', {defaultValue: firstType})
  return (
    <View>
      <SelectPicker
        {...field}
        label={label ?? formatMessage(priceFormMessages.quote)}
        items={types.map(type => ({value: type, label: optionLabel?.[type] ?? formatMessage(priceTypeMessages[type])}))}
      />
      <KeepFieldsRegistered names={PRICE_FIELDS} />
      <PriceField scrollToInput={scrollToInput} />
    </View>
  )
}
