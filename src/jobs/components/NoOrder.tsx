import {FormattedMessage} from 'react-intl'
import {Notice} from '@/Component/waiting/Notice'
import {NoSearchResult} from './NoSearchResult'
import {ComingDealPicture, NoDealPicture} from './pictures'

interface NoOrderProps {
  /** None of the pro's profiles sells deals. */
  noProfile?: boolean
  noSearchResult?: boolean
}

export function NoOrder({noProfile = false, noSearchResult = false}: NoOrderProps) {
  if (noSearchResult) return <NoSearchResult />
  return noProfile ? (
    <Notice picture={<ComingDealPicture />}>
      <FormattedMessage
        id="orderList.noProfileMessage"
        defaultMessage={'抱歉，全新功能正逐漸推出不同的\n服務行業，敬請期待'}
      />
    </Notice>
  ) : (
    <Notice picture={<NoDealPicture />}>
      <FormattedMessage
        id="orderList.noOrderMessage"
        defaultMessage="暫時沒有訂單，立即優化專家檔案以獲取更多客戶查詢"
      />
    </Notice>
  )
}
