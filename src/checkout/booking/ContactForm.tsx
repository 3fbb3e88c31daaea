import {Form} from 'react-final-form'
import {ScrollView, StyleSheet} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {noSubscription, useFormField} from '@/Component/fields/formFields'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {dimensions} from '@/Component/tokens'
import {useMutationWithError} from '@/core'
import {IntlPhoneInput} from '@/intl/phone'
import {keyboard} from '@/platform/keyboard'
import {usePaymentScreen} from '../PaymentScreenContext'
import {saveContact} from '../requests'
import type {Bill, BillContact} from '../requests'
import {useOwnTexts} from '../ownTexts'

/** Splits "+852 9123 4567" for the two fields of the phone input. */
function phoneOf(phone = '') {
  const [first = '', ...rest] = phone.trim().split(/\s+/)
  return first.startsWith('+')
    ? {countryCode: first, phone: rest.join('')}
    : {countryCode: undefined, phone: [first, ...rest].join('')}
}

/** Edits the contact details for the merchant. */
export function ContactForm({contact, requestClose}: {contact: BillContact; requestClose: () => void}) {
  const {
    billDetail: {billId},
    updateBillDetail,
  } = usePaymentScreen()
  const ownText = useOwnTexts()
  const {countryCode, phone} = phoneOf(contact.phone)
  const save = useMutationWithError<Bill, object>(values => saveContact(billId, values), {
    onSuccess: ({data}) => {
      if (data?.billId) updateBillDetail(data)
      requestClose()
    },
  })
  const submit = (values: object) => {
    if (save.isLoading) return
    keyboard.dismiss()
    save.mutate(values)
  }
  return (
    <Form initialValues={{name: contact.name, email: contact.email}} onSubmit={submit} subscription={noSubscription}>
      {({handleSubmit}) => (
        <ScrollView style={styles.scroll} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
          <TextField name="name" />
          <IntlPhoneInput
            label={ownText('paymentScreen.bookingDetail.phone')}
            defaultCountryCode={countryCode}
            defaultPhone={phone}
          />
          <TextField name="email" />
          <Button
            color="appColor"
            label={ownText('paymentScreen.bookingDetail.confirm')}
            loading={save.isLoading}
            disabled={save.isLoading}
            onPress={() => void handleSubmit()}
            testID="contact_submit"
          />
        </ScrollView>
      )}
    </Form>
  )
}

function TextField({name}: {name: 'name' | 'email'}) {
  const ownText = useOwnTexts()
  return (
    <TextInputControl
      {...useFormField(name)}
      label={ownText(`paymentScreen.bookingDetail.${name}`)}
      inputProps={name === 'email' ? {inputMode: 'email', autoComplete: 'email'} : {autoComplete: 'name'}}
      testID={name}
    />
  )
}

const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  form: {padding: 16, paddingTop: 24, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 16},
})
