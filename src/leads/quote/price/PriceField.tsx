import {useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {TextInput} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {DropdownControl} from '@/Component/fields/DropdownControl'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {colorTokens, inputStyles, typography} from '@/Component/tokens'
import type {Validator} from '@/Component/fields/validators'
import {useFormField} from '@/Component/fields/formFields'
import type {ScrollToInput} from '@/Component/fields/useScrollToInput'
import {invalidUnit, PRICE_UNITS, priceFormMessages, priceUnitMessages} from './texts'
import {usePriceRules} from './usePriceRules'
import {checkMaxPrice, checkPrice, priceUnitRequired} from './validators'

interface PriceFieldProps {
  scrollToInput?: ScrollToInput
}

/** The fields for amounts and unit that the chosen price type needs. */
export function PriceField({scrollToInput}: PriceFieldProps) {
  const {formatMessage} = useIntl()
  const {priceType, priceUnit} = usePriceRules()
  if (priceType === 'NMI') return null
  const quote = formatMessage(priceFormMessages.quote)
  return (
    <>
      {priceType === 'FIXED' && (
        <AmountInput name="price" label={quote} validate={checkPrice} scrollToInput={scrollToInput} />
      )}
      {priceType === 'RANGE' && (
        <View style={styles.range}>
          <View style={styles.half}>
            <AmountInput
              name="minPrice"
              label={quote}
              validate={checkPrice}
              maxLength={7}
              scrollToInput={scrollToInput}
            />
          </View>
          <Text style={styles.to}>
            <FormattedMessage {...priceFormMessages.to} />
          </Text>
          <View style={styles.half}>
            <AmountInput
              name="maxPrice"
              label={`${quote} ${formatMessage(priceFormMessages.to)}`}
              validate={checkMaxPrice}
              maxLength={7}
              scrollToInput={scrollToInput}
            />
          </View>
        </View>
      )}
      <UnitRow hasCustomUnit={priceUnit === 'OTHER'} scrollToInput={scrollToInput} />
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
  const input = useRef<TextInput>(null)
  return (
    <TextInputControl
      {...useFormField(name, {validate})}
      inputRef={input}
      prefixComponent={dollar}
      inputProps={{'aria-label': label, keyboardType: 'numeric', maxLength, onFocus: () => scrollToInput?.(input)}}
    />
  )
}

function UnitRow({hasCustomUnit, scrollToInput}: PriceFieldProps & {hasCustomUnit: boolean}) {
  const unit = useFormField('priceUnit', {defaultValue: 'CLASS'})
  return (
    <View style={styles.unitRow}>
      <View style={styles.half}>
        <DropdownControl {...unit} options={unitOptions} />
      </View>
      {hasCustomUnit && <CustomUnit scrollToInput={scrollToInput} />}
    </View>
  )
}

function CustomUnit({scrollToInput}: PriceFieldProps) {
  const {formatMessage} = useIntl()
  const input = useRef<TextInput>(null)
  const field = useFormField('priceInfo', {validate: priceUnitRequired})
  return (
    <>
      <View style={styles.half}>
        <TextInputControl
          {...field}
          inputRef={input}
          assistiveText={invalidUnit}
          showErrorMessage={false}
          inputProps={{
            'aria-label': formatMessage(priceUnitMessages.OTHER),
            onFocus: () => scrollToInput?.(input),
          }}
        />
      </View>
      {field.meta.touched && field.meta.error && (
        <Text role="alert" style={styles.unitError}>
          {field.meta.error}
        </Text>
      )}
    </>
  )
}

const dollar = <Text style={typography.BodyRegular}>$</Text>
const unitOptions = PRICE_UNITS.map(unit => ({value: unit, label: <FormattedMessage {...priceUnitMessages[unit]} />}))

const styles = StyleSheet.create({
  range: {flexDirection: 'row', columnGap: 8},
  half: {flex: 1, minWidth: 0},
  to: {...typography.BodyRegular, lineHeight: 46, color: colorTokens.grey50},
  unitRow: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 8},
  unitError: {...inputStyles.errorText, width: '100%', textAlign: 'right'},
})
