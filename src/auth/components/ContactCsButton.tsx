import {useState} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {Touchable} from '@/Component/buttons/Touchable'
import {dimensions, typography} from '@/Component/tokens'
import {openAddress, useAppSelector} from '@/core'
import {TooltipSVGIcon} from './pictures'

/** A help button, which opens a sheet with the phone number and e-mail address of customer service. */
export function ContactCsButton() {
  const {formatMessage} = useIntl()
  const [isOpen, setIsOpen] = useState(false)
  const {
    cs_phone_country_code: code = '',
    cs_phone_number: number = '',
    cs_email: email = '',
  } = useAppSelector(state => state.app.appMetaContent) ?? {}
  const toggle = () => setIsOpen(!isOpen)

  const call = () => {
    if (code && number) void openAddress(`tel:${code.startsWith('+') ? '' : '+'}${code}${number}`)
  }
  const write = () => {
    if (email) void openAddress(`mailto:${email}`)
  }
  const header = {id: 'screenV2.login.contactCsButton.header', defaultMessage: '幫助'}
  return (
    <>
      <Touchable aria-label={formatMessage(header)} hitSlop={2} onPress={toggle} style={styles.button}>
        <TooltipSVGIcon height={20} width={20} />
      </Touchable>
      <SheetBottom
        label={<FormattedMessage {...header} />}
        onBackdropPress={toggle}
        onClosedPress={toggle}
        visible={isOpen}
      >
        <View style={styles.lines}>
          <Text style={typography.BodyLight}>
            <FormattedMessage
              defaultMessage="如對上述資料存在疑問，可透過以下方式聯絡我們"
              id="screenV2.login.contactCsButton.content"
            />
          </Text>
          <Touchable onPress={call}>
            <Text style={typography.BodyRegular}>
              <FormattedMessage
                defaultMessage="電話： {phone}"
                id="screenV2.login.contactCsButton.phone"
                values={{phone: `${code} ${number}`}}
              />
            </Text>
          </Touchable>
          <Touchable onPress={write}>
            <Text style={typography.BodyRegular}>
              <FormattedMessage
                defaultMessage="電郵： {email}"
                id="screenV2.login.contactCsButton.email"
                values={{email}}
              />
            </Text>
          </Touchable>
        </View>
      </SheetBottom>
    </>
  )
}

const styles = StyleSheet.create({
  button: {padding: 10, marginRight: -10},
  lines: {rowGap: 8, paddingTop: 16, paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
})
