import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {TelephoneSVGIcon, WhatsAppSVGIcon} from '@/Component/icons'
import {LegacySheetBottom} from '@/Component/layers/LegacySheetBottom'
import {Ripple} from '@/Component/buttons/Ripple'
import {appColors, dimensions, typography} from '@/Component/tokens'
import {triggerError, useAppDispatch} from '@/core'
import {callCustomer, useWhatsappHook} from '../../contactCustomer'
import type {ProjectDetail} from '../../requests'

interface ContactSheetProps {
  info: ProjectDetail
  visible: boolean
  onClose: () => void
}

/** A sheet with the ways in which the customer prefers to be contacted. */
export function ContactSheet({info, visible, onClose}: ContactSheetProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const sendWhatsapp = useWhatsappHook()
  const {phone, firstWhatsappMessage, preferContactMethod} = info

  const openWhatsapp = async () => {
    if (!phone) return
    const {success} = await sendWhatsapp({phone, message: firstWhatsappMessage})
    if (success) return
    const invalid = formatMessage({id: 'requestDetail.requestRequirement.phoneInvalid', defaultMessage: '電話不正確'})
    dispatch(triggerError({errorMessage: `${invalid}\n\n${phone}`}))
  }
  const call = async () => {
    if (await callCustomer(phone)) return
    const errorMessage = formatMessage({
      id: 'requestDetail.requestRequirement.phoneCallWarning',
      defaultMessage: '無法打開連結。',
    })
    dispatch(triggerError({errorMessage}))
  }

  return (
    <LegacySheetBottom
      visible={visible}
      showDivider
      label={<FormattedMessage id="requestDetail.requestRequirement.contactMethod" defaultMessage="聯絡方式" />}
      onClosedPress={onClose}
      onBackdropPress={onClose}
    >
      <View style={styles.items}>
        {preferContactMethod !== 'PHONE' && (
          <ContactItem icon={<WhatsAppSVGIcon />} label="Whatsapp" onPress={() => void openWhatsapp()} />
        )}
        {preferContactMethod !== 'WHATSAPP' && (
          <ContactItem
            icon={<TelephoneSVGIcon color={appColors.main} />}
            label={<FormattedMessage id="supplier.toggleRevealPhone.phoneCall" defaultMessage="撥號至聯絡電話" />}
            onPress={() => void call()}
          />
        )}
      </View>
    </LegacySheetBottom>
  )
}

interface ContactItemProps {
  icon: ReactElement
  label: Displayable
  onPress: () => void
}

const ContactItem = ({icon, label, onPress}: ContactItemProps) => (
  <Ripple onPress={onPress} style={styles.item}>
    {icon}
    <Text style={typography.BodyRegular}>{label}</Text>
  </Ripple>
)

const styles = StyleSheet.create({
  items: {paddingTop: 8, paddingBottom: dimensions.screenSafeAreaBottom},
  item: {flexDirection: 'row', alignItems: 'center', columnGap: 16, minHeight: 56, paddingHorizontal: 16},
})
