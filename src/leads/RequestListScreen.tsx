import {useMemo, useState} from 'react'
import type {ComponentProps} from 'react'
import {FormattedMessage} from 'react-intl'
import {useLasting} from '@/Component/hooks'
import {ListRefresh} from '@/Component/lists/ListRefresh'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector} from '@/core'
import {skipRequest} from './actions'
import {EmptyState} from './components/EmptyState'
import {LeadListBanners} from './components/LeadListBanners'
import {RequestCard} from './components/RequestCard'
import {SkipRequestModal} from './components/SkipRequestModal'
import {StickyScrollView} from './components/StickyScrollView'
import type {QuoteInvitation} from './requests'
import {selectLastLeadPage, selectLeads, selectLeadsLoading, selectLocale} from './selectors'
import {useLeadList} from './useLeadList'

/** First screen of the home tabs: the customers' requests that wait for this pro's quote. */
export function RequestListScreen() {
  const dispatch = useAppDispatch()
  const locale = useAppSelector(selectLocale)
  const {leads, refreshes, refresh, loadMore} = useLeadList()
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
      flatListProps={{
        data: leads,
        extraData: rowInputs,
        renderItem,
        keyExtractor,
        onEndReached: loadMore,
        onEndReachedThreshold: 0.3,
        refreshControl: <LeadRefresh onRefresh={refresh} />,
        ListEmptyComponent: <NoLeads onRetry={refresh} />,
        ListFooterComponent: NextLeads,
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

// What shows a load follows it by itself: the list between is not drawn for it.
const LeadRefresh = (props: Omit<ComponentProps<typeof ListRefresh>, 'isLoading'>) => (
  <ListRefresh {...props} isLoading={useAppSelector(selectLeadsLoading)} />
)

function NextLeads() {
  const isLoadingMore = useAppSelector(state => selectLeadsLoading(state) && selectLeads(state).length > 0)
  return useLasting(isLoadingMore) ? <ListFooterLoading /> : null
}

/** Before the first page nobody knows, and a list that did not come must not pass for an empty one. */
function NoLeads({onRetry}: {onRetry: () => void}) {
  const lastPage = useAppSelector(selectLastLeadPage)
  if (lastPage === 'failed') return <TryAgain onPress={onRetry} />
  return lastPage === 'arrived' ? <EmptyState /> : null
}

const navbar = {
  navTitle: <FormattedMessage id="supplier.requestList.header" defaultMessage="服務需求" />,
  barStyles: {position: 'relative', borderBottomWidth: 0},
} as const

const listContent = {paddingTop: 16, paddingBottom: 56}
