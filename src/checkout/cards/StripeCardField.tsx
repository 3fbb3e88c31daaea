import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useFormField} from '@/Component/fields/formFields'
import {required} from '@/Component/fields/validators'
import {appColors, colorTokens, inputStyles, placeholderColor, typography} from '@/Component/tokens'
import {CardField} from '@/platform/cards'
import type {CardDetails} from '@/platform/cards/types'
import {OwnText} from '../ownTexts'

const messages = {
  validNumber: <OwnText id="componentV2.creditCardInput.number.invalid" />,
  validExpiryDate: <OwnText id="componentV2.creditCardInput.expired.invalid" />,
  validCVC: <OwnText id="componentV2.creditCardInput.cvc.invalid" />,
}
const parts = ['validNumber', 'validExpiryDate', 'validCVC'] as const

/** Input for a new card. Fills the surrounding form's field `cardInfo`, which is empty until the card is complete. */
export function StripeCardField() {
  const {input, meta} = useFormField<CardDetails | ''>('cardInfo', {validate: required})
  const [wrongPart, setWrongPart] = useState<(typeof parts)[number]>()
  const [hasBlurred, setHasBlurred] = useState(false)

  const change = (details: CardDetails) => {
    setWrongPart(parts.find(part => details[part] !== 'Valid'))
    input.onChange(details.complete ? details : '')
  }
  const error = hasBlurred && (wrongPart ? messages[wrongPart] : meta.error)
  return (
    <View>
      <CardField
        placeholder="4242 4242 4242 4242"
        onChange={change}
        onBlur={() => setHasBlurred(true)}
        style={[styles.field, !!error && inputStyles.errorContainer]}
        textStyle={styles.text}
        placeholderColor={placeholderColor}
        errorColor={appColors.main}
      />
      {!!error && (
        <Text role="alert" style={inputStyles.errorText}>
          {error}
        </Text>
      )}
    </View>
  )
}

const {fontFamily, fontSize} = typography.BodyLight

const styles = StyleSheet.create({
  field: {
    height: 46,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 30,
    backgroundColor: colorTokens.white,
    overflow: 'hidden',
  },
  text: {fontFamily, fontSize, color: colorTokens.black},
})
