import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {navigationService} from '@/core'

/** The way back into the conversation about this quote. */
export function FooterSection({consumerId, quoteId}: {consumerId: string | undefined; quoteId: string}) {
  return (
    <FooterButtonWrapper>
      <Button
        color="appColor"
        testID="requestdetail_footer_navToChatBtn"
        label={<FormattedMessage id="requestDetailScreen.contactMethodModal.chatNow" defaultMessage="即時線上對話" />}
        onPress={() =>
          navigationService.navigate({
            routeName: 'ChatScreen',
            params: {consumerId, defaultSelectedQuotedId: quoteId},
          })
        }
      />
    </FooterButtonWrapper>
  )
}
