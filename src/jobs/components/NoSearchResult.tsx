import {FormattedMessage} from 'react-intl'
import {EmptySearchPicture} from '@/Component/pictures/pictures'
import {Notice} from '@/Component/waiting/Notice'

/** Nothing matches the filter or the search. */
export const NoSearchResult = () => (
  <Notice picture={<EmptySearchPicture />}>
    <FormattedMessage id="viewComponent.noSearchResult.content" defaultMessage="沒有搜尋結果" />
  </Notice>
)
