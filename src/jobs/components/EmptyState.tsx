import {FormattedMessage} from 'react-intl'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {Notice} from '@/Component/waiting/Notice'

/** The pro has not quoted for anything yet. */
export const EmptyState = () => (
  <Notice picture={<EmptyQuotesPicture />}>
    <FormattedMessage id="jobListViewScreen.quotedPanel.emptyStateContent" defaultMessage="暫時沒有報價項目" />
  </Notice>
)
