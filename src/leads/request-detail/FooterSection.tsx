import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {navigationService} from '@/core'

interface FooterSectionProps {
  consumerId: string | undefined
  quoteId: string
  /** Where the conversation lies beneath already. */
  onPress?: () => void
}

/** The way back into the conversation about this quote. */
export function FooterSection({consumerId, quoteId, onPress}: FooterSectionProps) {
  const openConversation = () => navigationService.navigate({
    routeName: 'ChatScreen',
    params: {consumerId, defaultSelectedQuotedId: quoteId},
  })
  return (
    <FooterButtonWrapper>
      <Button
        color="appColor"
        testID="requestdetail_footer_navToChatBtn"
        label={<FormattedMessage id="requestDetailScreen.contactMethodModal.chatNow" defaultMessage="即時線上對話" />}
        onPress={onPress ?? openConversation}
      />
    </FooterButtonWrapper>
  )
}
