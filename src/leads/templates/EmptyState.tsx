import {FormattedMessage} from 'react-intl'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {Notice} from '@/Component/waiting/Notice'

export const EmptyState = () => (
  <Notice picture={<EmptyQuotesPicture />}>
    <FormattedMessage id="quoteTemplate.noTemplate" defaultMessage="暫時未有報價模本" />
  </Notice>
)
