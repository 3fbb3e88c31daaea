import {FormattedMessage} from 'react-intl'
import {TelephoneSVGIcon, WhatsAppSVGIcon} from '@/Component/icons'
import {RadioForm} from '@/Component/fields/RadioForm'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {callCustomer, useWhatsappHook} from '@/leads'

interface ContactModalProps {
  visible: boolean
  phone: string
  onClose: () => void
}

/** The ways to reach the customer outside the chat. */
export function ContactModal({visible, phone, onClose}: ContactModalProps) {
  const openWhatsapp = useWhatsappHook()
  const after = (contact: () => Promise<unknown>) => () => {
    onClose()
    void contact()
  }
  const options = [
    {
      value: 'whatsapp',
      label: 'Whatsapp',
      leftComponent: <WhatsAppSVGIcon width={20} height={20} />,
      onPress: after(() => openWhatsapp({phone})),
    },
    {
      value: 'phoneCall',
      label: <FormattedMessage id="supplier.toggleRevealPhone.phoneCall" defaultMessage="撥號至聯絡電話" />,
      leftComponent: <TelephoneSVGIcon width={20} height={20} />,
      onPress: after(() => callCustomer(phone)),
    },
  ]
  return (
    <SheetBottom
      visible={visible}
      onClosedPress={onClose}
      onBackdropPress={onClose}
      label={<FormattedMessage id="supplier.toggleRevealPhone.contactCustomer" defaultMessage="聯絡客戶" />}
    >
      <RadioForm options={options} hideConfirmButton />
    </SheetBottom>
  )
}
