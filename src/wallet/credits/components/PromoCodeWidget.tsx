import {useState} from 'react'
import {StyleSheet, Text, TextInput, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, inputStyles, placeholderColor, typography} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'

interface PromoCodeWidgetProps {
  submitPromoCode: (code: string) => void
  isfetchingItems: boolean
  promoCodeShowFailure: boolean
  /** Why the code was refused. */
  errorMessage?: string
}

/** The input for a promo code. Its text stays after it was submitted, whether it was accepted or not. */
export function PromoCodeWidget({
  submitPromoCode,
  isfetchingItems,
  promoCodeShowFailure,
  errorMessage,
}: PromoCodeWidgetProps) {
  const {formatMessage} = useIntl()
  const placeholder = formatMessage({
    id: 'supplier.buyCredit.promoCode.addPlaceholder',
    defaultMessage: '請輸入優惠代碼',
  })
  const [text, setText] = useState('')
  // Keyboards add a space after a word.
  const code = text.trim()
  const isBusy = isfetchingItems && code !== ''
  const submit = () => {
    if (!code || isBusy) return
    keyboard.dismiss()
    submitPromoCode(code)
  }
  return (
    <View>
      <View style={[styles.box, promoCodeShowFailure && inputStyles.errorContainer]}>
        <TextInput
          value={text}
          onChangeText={setText}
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
          disabled={!code}
          label={<FormattedMessage id="supplier.buyCredit.promoCode.addBtn" defaultMessage="使用" />}
          onPress={submit}
        />
      </View>
      {promoCodeShowFailure && (
        <Text role="alert" style={[inputStyles.errorText, styles.error]}>
          {errorMessage}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 50,
    paddingLeft: 16,
    paddingRight: 5,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 25,
    backgroundColor: colorTokens.white,
  },
  input: {...typography.BodyLight, flex: 1, minWidth: 0, padding: 0, marginRight: 8},
  error: {textAlign: 'right'},
})
