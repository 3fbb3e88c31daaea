import {useMemo} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {Form, useFormState} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {PriceSection, priceValuesOf} from '@/leads'
import type {PriceValues} from '@/leads'
import {noSubscription} from '@/Component/fields/formFields'
import {chatScreenMessages} from '../../conversation/texts'
import type {Quote} from '../../requests'

interface PriceFormProps {
  quote: Quote
  onSubmit: (values: PriceValues) => void
}

export function PriceForm({quote, onSubmit}: PriceFormProps) {
  const initialValues = useMemo<PriceValues>(() => priceValuesOf(quote), [quote])
  return (
    // `keepDirtyOnReinitialize`: a quote that changes meanwhile must not replace what is being typed.
    <Form<PriceValues>
      initialValues={initialValues}
      keepDirtyOnReinitialize
      onSubmit={onSubmit}
      subscription={noSubscription}
    >
      {({handleSubmit}) => (
        <>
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

/** The fields subscribe to the form themselves, so that a key press re-renders one field only. */

function ConfirmButton({onPress}: {onPress: () => void}) {
  const {hasValidationErrors} = useFormState({subscription: {hasValidationErrors: true}})
  return (
    <Button
      color="appColor"
      disabled={hasValidationErrors}
      onPress={onPress}
      label={<FormattedMessage {...chatScreenMessages.confirm} />}
    />
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  fields: {padding: 16, paddingTop: 24},
})
