import {StyleSheet, View} from 'react-native'
import {Form} from 'react-final-form'
import {StripeCardField} from '@/checkout/cards'
import {Button} from '@/Component/buttons/Button'
import {noSubscription, useFormField, useFormValue} from '@/Component/fields/formFields'
import {SwitchControl} from '@/Component/fields/SwitchControl'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions} from '@/Component/tokens'
import type {ReplyEnvelope} from '@/core'
import {keyboard} from '@/platform/keyboard'
import type {PaymentSettings} from '../credits/requests'
import {cardTexts} from './texts'
import {useNewCard} from './useNewCard'

interface AddCardSheetProps {
  visible: boolean
  /** How many cards are saved already. */
  savedCount: number
  onAdded: (reply: ReplyEnvelope<PaymentSettings>) => void
  onClose: () => void
}

/** The form for a new card. It is empty each time it opens. */
export function AddCardSheet({visible, savedCount, onAdded, onClose}: AddCardSheetProps) {
  const {submit, isBusy, isVerifying, errorBox} = useNewCard(savedCount, onAdded)
  const close = () => {
    keyboard.dismiss()
    onClose()
  }
  return (
    <SheetBottom
      visible={visible}
      hasTextInput
      label={cardTexts.addCard}
      showLoading={isBusy}
      errorBox={errorBox}
      onBackdropPress={close}
      onClosedPress={close}
    >
      {/* Returns nothing: given a promise, the form library would treat the form as still submitting. */}
      <Form<{default?: boolean}>
        onSubmit={values => void submit({default: !!values.default})}
        subscription={noSubscription}
      >
        {({handleSubmit}) => (
          <View style={styles.form}>
            <StripeCardField />
            <DefaultSwitch />
            <SubmitButton isBusy={isBusy} isVerifying={isVerifying} onPress={() => void handleSubmit()} />
          </View>
        )}
      </Form>
    </SheetBottom>
  )
}

const DefaultSwitch = () => (
  <SwitchControl
    {...useFormField<boolean>('default')}
    switchType="list"
    labelPosition="left"
    label={cardTexts.setDefaultCard}
  />
)

const SubmitButton = ({isBusy, isVerifying, onPress}: {isBusy: boolean; isVerifying: boolean; onPress: () => void}) => (
  <Button
    color="appColor"
    loading={isBusy}
    disabled={!useFormValue('cardInfo') || isVerifying}
    label={cardTexts.complete}
    onPress={onPress}
  />
)

const styles = StyleSheet.create({
  form: {padding: 16, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 20},
})
