import {FormattedMessage} from 'react-intl'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {Notice} from '@/Component/waiting/Notice'

/** Shown when there are no quoted jobs. */
export const EmptyState = () => (
  <Notice picture={<EmptyQuotesPicture />}>
    <FormattedMessage id="jobListViewScreen.quotedPanel.emptyStateContent" defaultMessage="暫時沒有報價項目" />
  </Notice>
)
