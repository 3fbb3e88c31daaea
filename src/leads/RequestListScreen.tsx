import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {useAppDispatch} from '@/core'
import {skipRequest} from './actions'
import {FreeQuoteTip} from './components/FreeQuoteTip'
import {LeadList} from './components/LeadList'
import {LeadListBanners} from './components/LeadListBanners'
import {SkipRequestModal} from './components/SkipRequestModal'
import {StickyScrollView} from './components/StickyScrollView'
import type {QuoteInvitation} from './requests'
import {useLeadLoading} from './useLeadLoading'
import {useOpenLead} from './useOpenLead'

/** First screen of the home tabs: the customers' requests that wait for this pro's quote. */
export function RequestListScreen() {
  const dispatch = useAppDispatch()
  const {refreshCount, refresh, loadMore} = useLeadLoading()
  const {open, isTipOpen, confirmTip} = useOpenLead()
  const [selectedRequest, setSelectedRequest] = useState<QuoteInvitation>()

  const closeSkipModal = () => setSelectedRequest(undefined)
  const skipSelected = () => {
    if (selectedRequest) dispatch(skipRequest(selectedRequest.reqId))
    closeSkipModal()
  }

  return (
    <StickyScrollView<QuoteInvitation>
      navbarProps={navbar}
      stickyComponent={<LeadListBanners featureBanner={refreshCount % 2 ? 'autobid' : 'enterprise'} />}
      renderList={scrollProps => (
        <LeadList
          {...scrollProps}
          open={open}
          showSkipRequestModal={setSelectedRequest}
          onRefresh={refresh}
          onEndReached={loadMore}
        />
      )}
    >
      <SkipRequestModal visible={selectedRequest !== undefined} skipRequest={skipSelected} popModal={closeSkipModal} />
      <FreeQuoteTip visible={isTipOpen} onConfirm={confirmTip} />
    </StickyScrollView>
  )
}

const navbar = {
  navTitle: <FormattedMessage id="supplier.requestList.header" defaultMessage="服務需求" />,
  barStyles: {position: 'relative', borderBottomWidth: 0},
} as const
