import {StyleSheet, Text, TextInput, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, inputStyles, placeholderColor, typography} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'

interface PromoCodeWidgetProps {
  text: string
  onChange: (text: string) => void
  submitPromoCode: () => void
  isfetchingItems: boolean
  promoCodeShowFailure: boolean
  /** Why the code was refused. */
  errorMessage?: string
}

/** Takes a promo code. What was typed stays, whatever becomes of it. */
export function PromoCodeWidget({text, onChange, submitPromoCode, isfetchingItems, promoCodeShowFailure, errorMessage}: PromoCodeWidgetProps) {
  const {formatMessage} = useIntl()
  const placeholder = formatMessage({id: 'supplier.buyCredit.promoCode.addPlaceholder', defaultMessage: '請輸入優惠代碼'})
  const isEmpty = !text.trim()
  const isBusy = isfetchingItems && !isEmpty
  const submit = () => {
    if (isEmpty || isBusy) return
    keyboard.dismiss()
    submitPromoCode()
  }
  return (
    <View>
      <View style={[styles.box, promoCodeShowFailure && inputStyles.errorContainer]}>
        <TextInput
          value={text}
          onChangeText={onChange}
          onSubmitEditing={submit}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="done"
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={placeholderColor}
          underlineColorAndroid="transparent"
          style={styles.input}
        />
        <Button
          size="small"
          color="appColor"
          loading={isBusy}
          disabled={isEmpty}
          label={<FormattedMessage id="supplier.buyCredit.promoCode.addBtn" defaultMessage="使用" />}
          onPress={submit}
        />
      </View>
      {promoCodeShowFailure && <Text role="alert" style={[inputStyles.errorText, styles.error]}>{errorMessage}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row', alignItems: 'center', height: 50, paddingLeft: 16, paddingRight: 5,
    borderWidth: 1, borderColor: colorTokens.grey10, borderRadius: 25, backgroundColor: colorTokens.white,
  },
  input: {...typography.BodyLight, flex: 1, minWidth: 0, padding: 0, marginRight: 8},
  error: {textAlign: 'right'},
})
