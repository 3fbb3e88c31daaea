import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import type {ProjectDetail} from '../requests'
import {useOpenChat} from './useOpenChat'

interface FooterSectionProps {
  project: ProjectDetail
  quoteId: string
  /** Called instead of opening the conversation, for a screen that was opened from there. */
  onPress?: () => void
}

/** A button that opens the conversation about this quote. */
export function FooterSection({project, quoteId, onPress}: FooterSectionProps) {
  const openChat = useOpenChat(project)
  return (
    <FooterButtonWrapper>
      <Button
        color="appColor"
        testID="requestdetail_footer_navToChatBtn"
        label={<FormattedMessage id="requestDetailScreen.contactMethodModal.chatNow" defaultMessage="即時線上對話" />}
        onPress={onPress ?? (() => openChat({defaultSelectedQuotedId: quoteId}))}
      />
    </FooterButtonWrapper>
  )
}
