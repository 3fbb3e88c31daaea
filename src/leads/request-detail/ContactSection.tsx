import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {ContactMethodModal} from './ContactMethodModal'
import {contactStateOf} from './contactState'
import {ItemRow} from './ItemRow'
import {useShownRequest} from './RequestDetailContext'
import {RevealPhoneModal} from './RevealPhoneModal'
import {usePhoneRequest} from './usePhoneRequest'

interface ContactSectionProps {
  hideChatBtn: boolean
  refresh: () => void
}

/** The customer's phone number, with a button to ask for it or to use it. */
export function ContactSection({hideChatBtn, refresh}: ContactSectionProps) {
  const {projectDetail, quoteDetail} = useShownRequest()
  const {ask, send, isTipOpen, closeTip} = usePhoneRequest(projectDetail, refresh)

  const rightPart = {
    none: null,
    ask: (
      <Button
        size="tiny"
        color="appColor"
        label={<FormattedMessage id="supplier.toggleRevealPhone.toggleRevealBtn" defaultMessage="索取客戶電話號碼" />}
        onPress={ask}
      />
    ),
    waiting: (
      <Button
        size="tiny"
        color="appColor"
        disabled
        label={<FormattedMessage id="supplier.toggleRevealPhone.waitingToReply" defaultMessage="等待客戶回覆" />}
        onPress={ask}
      />
    ),
    contact: (
      <ContactMethodModal projectDetail={projectDetail} hideChatBtn={hideChatBtn}>
        <Button
          size="tiny"
          color="appColor"
          label={<FormattedMessage id="supplier.toggleRevealPhone.contactCustomer" defaultMessage="聯絡客戶" />}
        />
      </ContactMethodModal>
    ),
  }[contactStateOf(projectDetail, quoteDetail)]

  return (
    <>
      <ItemRow
        title={<FormattedMessage id="requestDetail.requestRequirement.contactMethod" defaultMessage="聯絡方式" />}
        contentPart={{type: 'text', content: projectDetail.phone}}
        rightPart={rightPart}
      />
      <RevealPhoneModal visible={isTipOpen} info={projectDetail} popModal={closeTip} revealPhone={send} />
    </>
  )
}
