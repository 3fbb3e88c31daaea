import {useMemo, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {appColors} from '@/Component/tokens'
import {useAppDispatch, useAppSelector} from '@/core'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import {skipRequest} from './actions'
import {EmptyState} from './components/EmptyState'
import {LeadListBanners} from './components/LeadListBanners'
import {RequestCard} from './components/RequestCard'
import {SkipRequestModal} from './components/SkipRequestModal'
import {StickyScrollView} from './components/StickyScrollView'
import type {QuoteInvitation} from './requests'
import {selectLocale} from './selectors'
import {useLeadList} from './useLeadList'

/** First screen of the home tabs: the customers' requests that wait for this pro's quote. */
export function RequestListScreen() {
  const dispatch = useAppDispatch()
  const locale = useAppSelector(selectLocale)
  const {leads, loading, failed, listRef, refreshes, refresh, loadMore} = useLeadList()
  const [selectedRequest, setSelectedRequest] = useState<QuoteInvitation>()

  const rowInputs = useMemo<RowInputs>(() => ({locale, showSkipRequestModal: setSelectedRequest}), [locale])
  const closeSkipModal = () => setSelectedRequest(undefined)
  const skipSelected = () => {
    if (selectedRequest) dispatch(skipRequest(selectedRequest.reqId))
    closeSkipModal()
  }

  return (
    <StickyScrollView
      navbarProps={navbar}
      stickyComponent={<LeadListBanners featureBanner={refreshes % 2 ? 'autobid' : 'enterprise'} />}
      listRef={listRef}
      flatListProps={{
        data: leads,
        extraData: rowInputs,
        renderItem,
        keyExtractor,
        onEndReached: loadMore,
        onEndReachedThreshold: 0.3,
        refreshControl: <PullToRefresh refreshing={loading} onRefresh={refresh} color={appColors.main} />,
        // A list that did not come must not pass for an empty one.
        ListEmptyComponent: failed ? <TryAgain onPress={refresh} /> : EmptyState,
        ListFooterComponent: loading && leads.length > 0 ? ListFooterLoading : null,
        contentContainerStyle: listContent,
        // New leads come on top, and that is where the pro looks for them.
        maintainVisibleContentPosition: {disabled: true},
      }}
    >
      <SkipRequestModal visible={selectedRequest !== undefined} skipRequest={skipSelected} popModal={closeSkipModal} />
    </StickyScrollView>
  )
}

interface RowInputs {
  locale: string
  showSkipRequestModal: (lead: QuoteInvitation) => void
}

const SHOWN_STATUSES = ['WAIT_QUOTED', 'QUOTED']

function renderItem({item, extraData}: {item: QuoteInvitation; extraData?: RowInputs}) {
  return extraData && SHOWN_STATUSES.includes(item.status) ? <RequestCard quote={item} {...extraData} /> : null
}

const keyExtractor = (lead: QuoteInvitation) => `requestList-${lead.reqId}`

const navbar = {
  navTitle: <FormattedMessage id="supplier.requestList.header" defaultMessage="服務需求" />,
  barStyles: {position: 'relative', borderBottomWidth: 0},
} as const

const listContent = {paddingTop: 16, paddingBottom: 56}
