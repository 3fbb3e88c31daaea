import {useMemo} from 'react'
import type {ComponentProps} from 'react'
import {useDelayedFlag} from '@/Component/hooks'
import {FeedList} from '@/Component/lists/FeedList'
import {ListRefresh} from '@/Component/lists/ListRefresh'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppSelector} from '@/core'
import type {QuoteInvitation} from '../requests'
import {selectLastLeadPage, selectLeads, selectLeadsLoading, selectLocale} from '../selectors'
import {EmptyState} from './EmptyState'
import {RequestCard} from './RequestCard'
import type {ListScrollProps} from './StickyScrollView'

type CardInputs = Omit<ComponentProps<typeof RequestCard>, 'quote'>

interface LeadListProps extends ListScrollProps<QuoteInvitation>, Omit<CardInputs, 'locale'> {
  onRefresh: () => void
  onEndReached: () => void
}

/** The list of leads. Its loading indicators read the store themselves, so that loading doesn't re-render the rows. */
export function LeadList({open, showSkipRequestModal, onRefresh, ...list}: LeadListProps) {
  const leads = useAppSelector(selectLeads)
  const locale = useAppSelector(selectLocale)
  const cardInputs = useMemo<CardInputs>(
    () => ({locale, open, showSkipRequestModal}),
    [locale, open, showSkipRequestModal],
  )
  return (
    <FeedList
      {...list}
      data={leads}
      extraData={cardInputs}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      onEndReachedThreshold={0.3}
      refreshControl={<LeadRefresh onRefresh={onRefresh} />}
      ListEmptyComponent={<NoLeads onRetry={onRefresh} />}
      ListFooterComponent={NextLeads}
      contentContainerStyle={content}
    />
  )
}

const SHOWN_STATUSES = ['WAIT_QUOTED', 'QUOTED']

function renderItem({item, extraData}: {item: QuoteInvitation; extraData?: CardInputs}) {
  // The request asks for waiting leads only, so a lead without a status is a waiting one.
  const {status = 'WAIT_QUOTED'} = item
  return extraData && SHOWN_STATUSES.includes(status) ? <RequestCard quote={item} {...extraData} /> : null
}

const keyExtractor = (lead: QuoteInvitation) => `requestList-${lead.reqId}`

const LeadRefresh = (props: Omit<ComponentProps<typeof ListRefresh>, 'isLoading'>) => (
  <ListRefresh {...props} isLoading={useAppSelector(selectLeadsLoading)} />
)

function NextLeads() {
  const isLoadingMore = useAppSelector(state => selectLeadsLoading(state) && selectLeads(state).length > 0)
  return useDelayedFlag(isLoadingMore) ? <ListFooterLoading /> : null
}

/** Shown while the list is empty. Only a page that has arrived proves that there are no leads. */
function NoLeads({onRetry}: {onRetry: () => void}) {
  const lastPage = useAppSelector(selectLastLeadPage)
  if (lastPage === 'failed') return <TryAgain onPress={onRetry} />
  return lastPage === 'arrived' ? <EmptyState /> : null
}

const content = {paddingTop: 16, paddingBottom: 56}
