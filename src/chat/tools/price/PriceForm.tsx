import type {FormApi} from 'final-form'
import {useMemo} from 'react'
import type {Ref} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {Form, useFormState} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {FormHandle} from '@/Component/fields/formFields'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {PriceSection} from '@/leads'
import {chatScreenMessages} from '../../conversation/texts'
import type {Quote} from '../../requests'
import {priceValuesOf} from './priceValues'
import type {PriceValues} from './priceValues'

interface PriceFormProps {
  quote: Quote
  /** In place of the quote's own price. */
  draft: PriceValues | undefined
  onSubmit: (values: PriceValues) => void
  ref: Ref<FormApi<PriceValues>>
}

export function PriceForm({quote, draft, onSubmit, ref}: PriceFormProps) {
  const startValues = useMemo<PriceValues>(() => draft ?? priceValuesOf(quote), [draft, quote])
  return (
    // A quote that changes meanwhile must not take away what is being typed.
    <Form<PriceValues> initialValues={startValues} keepDirtyOnReinitialize onSubmit={onSubmit} subscription={nothing}>
      {({handleSubmit}) => (
        <>
          <FormHandle ref={ref} />
          <ScrollView style={styles.scroll} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
            <PriceSection />
          </ScrollView>
          <FooterButtonWrapper>
            <ConfirmButton onPress={() => void handleSubmit()} />
          </FooterButtonWrapper>
        </>
      )}
    </Form>
  )
}

const nothing = {}

function ConfirmButton({onPress}: {onPress: () => void}) {
  const {hasValidationErrors} = useFormState({subscription: {hasValidationErrors: true}})
  return (
    <Button color="appColor" disabled={hasValidationErrors} onPress={onPress}
      label={<FormattedMessage {...chatScreenMessages.confirm} />} />
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  fields: {padding: 16, paddingTop: 24},
})
