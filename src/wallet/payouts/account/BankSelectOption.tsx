import {StyleSheet, Text, View} from 'react-native'
import {useForm} from 'react-final-form'
import {useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useFormField} from '@/Component/fields/formFields'
import {DownSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, inputStyles, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import type {BankListItem} from '../requests'

export const bankText = ({value, label}: BankListItem) => (value ? `(${value}) - ${label}` : label)

/** The field for the account's bank, which is chosen on a separate screen. */
export function BankSelectOption() {
  const form = useForm()
  const {formatMessage} = useIntl()
  const bankName = useFormField('bankName').input.value
  const bankCode = useFormField('bankCode').input.value
  const name = formatMessage({id: 'newPayoutCard.bankName', defaultMessage: '銀行名稱'})
  const shown = bankName
    ? bankText({value: bankCode, label: bankName})
    : formatMessage({id: 'newPayoutCard.selectBank', defaultMessage: '選擇相應銀行'})

  const onSelect = ({value, label}: BankListItem) =>
    form.batch(() => {
      form.change('bankName', label)
      form.change('bankCode', value)
    })
  return (
    <View>
      <Text style={inputStyles.label}>{name}</Text>
      <Touchable
        aria-label={`${name} ${shown}`}
        onPress={() => navigationService.navigate({routeName: 'BankSelection', params: {onSelect}})}
        style={[inputStyles.optionItemContainer, styles.row]}
      >
        <Text style={[styles.text, !bankName && styles.empty]}>{shown}</Text>
        <DownSVGIcon width={16} height={16} color={appColors.main} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  text: {...typography.BodyLight, flex: 1},
  empty: {color: colorTokens.grey},
})
