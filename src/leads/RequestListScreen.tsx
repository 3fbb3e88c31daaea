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
  const [leadToSkip, setLeadToSkip] = useState<QuoteInvitation>()

  const closeSkipModal = () => setLeadToSkip(undefined)
  const skipLead = () => {
    if (leadToSkip) dispatch(skipRequest(leadToSkip.reqId))
    closeSkipModal()
  }

  // Each refresh switches to the other feature banner.
  const featureBanner = refreshCount % 2 ? 'autobid' : 'enterprise'
  return (
    <StickyScrollView<QuoteInvitation>
      navbarProps={navbar}
      stickyComponent={<LeadListBanners featureBanner={featureBanner} />}
      renderList={scrollProps => (
        <LeadList
          {...scrollProps}
          open={open}
          showSkipRequestModal={setLeadToSkip}
          onRefresh={refresh}
          onEndReached={loadMore}
        />
      )}
    >
      <SkipRequestModal visible={leadToSkip !== undefined} skipRequest={skipLead} popModal={closeSkipModal} />
      <FreeQuoteTip visible={isTipOpen} onConfirm={confirmTip} />
    </StickyScrollView>
  )
}

const navbar = {
  navTitle: <FormattedMessage id="supplier.requestList.header" defaultMessage="服務需求" />,
  barStyles: {position: 'relative', borderBottomWidth: 0},
} as const
