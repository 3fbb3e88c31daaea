import {useState} from 'react'
import type {ReactElement} from 'react'
import {useIntl} from 'react-intl'
import {ErrorModal} from '@/Component/layers/ErrorModal'
import {delayAction} from '@/Component/hooks'
import {MessagesSVGIcon, TelephoneSVGIcon, WhatsAppSVGIcon} from '@/Component/icons'
import {RadioSheetBottom} from '@/Component/layers/RadioSheetBottom'
import {callCustomer, useWhatsappHook} from '../contactCustomer'
import type {ProjectDetail} from '../requests'
import {useOpenChat} from './useOpenChat'

interface ContactMethodModalProps {
  projectDetail: ProjectDetail
  hideChatBtn: boolean
  /** The button that opens the sheet. */
  children: ReactElement
}

/** Time for the sheet to close before the error dialog opens. */
const SHEET_CLOSE_MS = 500

/** A sheet with the ways to contact a customer who allows it. */
export function ContactMethodModal({projectDetail, hideChatBtn, children}: ContactMethodModalProps) {
  const openChat = useOpenChat(projectDetail)
  const {formatMessage} = useIntl()
  const sendWhatsapp = useWhatsappHook()
  const [error, setError] = useState<string>()
  const {phone, unreadChatMessages = 0, firstWhatsappMessage} = projectDetail

  const failWith = (message: string) => delayAction(() => setError(message), SHEET_CLOSE_MS)
  const openWhatsapp = async () => {
    const {success} = await sendWhatsapp({phone, message: firstWhatsappMessage})
    if (success) return
    const invalid = formatMessage({id: 'requestDetail.requestRequirement.phoneInvalid', defaultMessage: '電話不正確'})
    failWith(`${invalid}\n\n${phone ?? ''}`)
  }
  const call = async () => {
    if (await callCustomer(phone)) return
    failWith(formatMessage({id: 'requestDetail.requestRequirement.phoneCallWarning', defaultMessage: '無法打開連結。'}))
  }

  const chat = {
    value: 'chat',
    label: formatMessage({id: 'requestDetailScreen.contactMethodModal.chatNow', defaultMessage: '即時線上對話'}),
    leftComponent: <MessagesSVGIcon />,
    topRightLabel: unreadChatMessages > 99 ? '99+' : unreadChatMessages > 0 ? String(unreadChatMessages) : undefined,
    onPress: () => delayAction(openChat),
  }
  const whatsapp = {value: 'whatsapp', label: 'Whatsapp', leftComponent: <WhatsAppSVGIcon />, onPress: openWhatsapp}
  const phoneCall = {
    value: 'phone',
    label: formatMessage({id: 'supplier.toggleRevealPhone.phoneCall', defaultMessage: '撥號至聯絡電話'}),
    leftComponent: <TelephoneSVGIcon />,
    onPress: call,
  }
  return (
    <>
      <RadioSheetBottom
        header={formatMessage({id: 'requestDetail.requestRequirement.contactMethod', defaultMessage: '聯絡方式'})}
        options={hideChatBtn ? [whatsapp, phoneCall] : [chat, whatsapp, phoneCall]}
      >
        {children}
      </RadioSheetBottom>
      <ErrorModal visible={error !== undefined} error={{errorMessage: error}} onClose={() => setError(undefined)} />
    </>
  )
}
