import {FormattedMessage} from 'react-intl'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {Notice} from '@/Component/waiting/Notice'
import {ToRequests} from '@/core'

/** The pro has not quoted for anything yet. */
export const EmptyState = () => (
  <Notice picture={<EmptyQuotesPicture />} action={<ToRequests />}>
    <FormattedMessage id="jobListViewScreen.quotedPanel.emptyStateContent" defaultMessage="暫時沒有報價項目" />
  </Notice>
)
