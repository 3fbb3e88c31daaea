import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {navigationService} from '@/core'
import {useShownRequest} from './RequestDetailContext'

/** The way back into the conversation about this quote. */
export function FooterSection({quoteId}: {quoteId: string}) {
  const {consumerId} = useShownRequest().projectDetail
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
