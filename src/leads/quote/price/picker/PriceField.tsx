import {useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {TextInput as NativeTextInput} from 'react-native'
import {useIntl} from 'react-intl'
import {TextInput} from '@/Component/fields/legacy/TextInput'
import {colorsV1, typographyV1} from '@/Component/tokens'
import type {Validator} from '@/Component/fields/validators'
import {useFormField} from '@/Component/fields/formFields'
import type {ScrollToInput} from '@/Component/fields/useScrollToInput'
import {PRICE_UNITS, priceFormMessages, priceUnitMessages} from '../texts'
import {usePriceRules} from '../usePriceRules'
import {checkMaxPrice, checkPrice, priceUnitRequired} from '../validators'
import {SelectPicker} from './SelectPicker'

const MAX_PRICE = 9999999

interface PriceFieldProps {
  scrollToInput?: ScrollToInput
}

export function PriceField({scrollToInput}: PriceFieldProps) {
  const {formatMessage} = useIntl()
  const {priceType, priceUnit} = usePriceRules()
  const unit = useFormField('priceUnit', {defaultValue: 'CLASS'})
  if (priceType === 'NMI') return null
  const quote = formatMessage(priceFormMessages.quote)
  const to = formatMessage(priceFormMessages.to)
  return (
    <>
      {priceType === 'FIXED' && (
        <AmountInput name="price" label={quote} validate={checkPrice} scrollToInput={scrollToInput} />
      )}
      {priceType === 'RANGE' && (
        <View style={styles.row}>
          <View style={styles.half}>
            <AmountInput name="minPrice" label={quote} validate={checkPrice} scrollToInput={scrollToInput} />
          </View>
          <Text style={styles.to}>{to}</Text>
          <View style={styles.half}>
            <AmountInput
              name="maxPrice"
              label={`${quote} ${to}`}
              validate={checkMaxPrice}
              maxLength={7}
              scrollToInput={scrollToInput}
            />
          </View>
        </View>
      )}
      <View style={styles.row}>
        <View style={styles.half}>
          <SelectPicker
            {...unit}
            items={PRICE_UNITS.map(value => ({value, label: formatMessage(priceUnitMessages[value])}))}
          />
        </View>
        {priceUnit === 'OTHER' && (
          <View style={styles.half}>
            <CustomUnit scrollToInput={scrollToInput} />
          </View>
        )}
      </View>
    </>
  )
}

interface AmountInputProps extends PriceFieldProps {
  name: string
  label: string
  validate: Validator
  maxLength?: number
}

function AmountInput({name, label, validate, maxLength, scrollToInput}: AmountInputProps) {
  const input = useRef<NativeTextInput>(null)
  return (
    <TextInput
      {...useFormField(name, {validate})}
      inputRef={input}
      prefix="$"
      max={MAX_PRICE}
      textInputProps={{'aria-label': label, keyboardType: 'numeric', maxLength, onFocus: () => scrollToInput?.(input)}}
    />
  )
}

function CustomUnit({scrollToInput}: PriceFieldProps) {
  const {formatMessage} = useIntl()
  const input = useRef<NativeTextInput>(null)
  return (
    <TextInput
      {...useFormField('priceInfo', {validate: priceUnitRequired})}
      inputRef={input}
      assistiveText={formatMessage(priceFormMessages.invalidUnit)}
      textInputProps={{
        'aria-label': formatMessage(priceUnitMessages.OTHER),
        onFocus: () => scrollToInput?.(input),
      }}
    />
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', columnGap: 8},
  half: {flex: 1, minWidth: 0},
  to: {...typographyV1.Body2, lineHeight: 56, color: colorsV1.surfaceGrey},
})
