import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Button} from '@/Component/buttons/Button'
import {noSubscription, useFormField, useFormValue} from '@/Component/fields/formFields'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {device} from '@/platform/device'
import {keyboard} from '@/platform/keyboard'
import {TopBar} from '../../TopBar'
import {clearUpdatePayoutCard, fetchBankList} from '../actions'
import type {NewPayoutAccount} from '../requests'
import {AccountDialogs} from './AccountDialogs'
import {BankSelectOption} from './BankSelectOption'
import {accountTexts} from './texts'
import {digitsOf, englishOnly, validateCardNumber} from './validators'

type AccountValues = Omit<NewPayoutAccount, 'cardType'>

/** The form for the bank account that the pro's earnings are sent to. */
export function NewPayoutCardScreen({navigation, route}: ScreenProps<{onSuccess?: () => void}>) {
  const dispatch = useAppDispatch()
  const hasBanks = useAppSelector(state => state.payout.bankList.length > 0)
  const [account, setAccount] = useState<NewPayoutAccount>()

  useEffect(() => {
    if (!hasBanks) dispatch(fetchBankList())
    // Only once: if it fails, the bank selection has a button to try again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [])
  useEffect(() => () => void dispatch(clearUpdatePayoutCard()), [dispatch])

  const submit = (values: AccountValues) => {
    keyboard.dismiss()
    setAccount({...values, bankAccountNumber: digitsOf(values.bankAccountNumber ?? ''), cardType: 'BA'})
  }
  return (
    <View style={styles.screen}>
      <TopBar title={<FormattedMessage id="newPayoutCard.navTitle" defaultMessage="管理轉賬資料" />} />
      <Form<AccountValues> onSubmit={submit} subscription={noSubscription}>
        {({handleSubmit}) => (
          <KeyboardAvoidingView style={styles.screen}>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.fields}>
              <BankSelectOption />
              <AccountNumberField />
              <HolderField />
            </ScrollView>
            <FooterButtonWrapper>
              <SubmitButton onPress={() => void handleSubmit()} />
            </FooterButtonWrapper>
          </KeyboardAvoidingView>
        )}
      </Form>
      <AccountDialogs
        account={account}
        onReturn={() => setAccount(undefined)}
        onSuccess={route.params?.onSuccess}
        onClose={navigation.goBack}
      />
    </View>
  )
}

const digits = {keyboardType: device.os === 'ios' ? 'numbers-and-punctuation' : 'numeric', autoCorrect: false} as const
const plain = {autoCorrect: false}

const AccountNumberField = () => (
  <TextInputControl
    {...useFormField('bankAccountNumber', {validate: validateCardNumber})}
    label={accountTexts.number}
    inputProps={digits}
  />
)
const HolderField = () => (
  <TextInputControl
    {...useFormField('holdName', {validate: englishOnly})}
    label={accountTexts.holder}
    inputProps={plain}
  />
)

function SubmitButton({onPress}: {onPress: () => void}) {
  const isSaving = useAppSelector(state => state.payout.updatingPayoutCard)
  const values = [useFormValue('bankName'), useFormValue('bankAccountNumber'), useFormValue('holdName')]
  return (
    <Button
      color="appColor"
      loading={isSaving}
      disabled={isSaving || values.some(value => !value)}
      label={accountTexts.confirm}
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  fields: {padding: 16, rowGap: 20},
})
