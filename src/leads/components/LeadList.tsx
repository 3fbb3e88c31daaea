import {useMemo} from 'react'
import type {ComponentProps} from 'react'
import {useDelayedFlag} from '@/Component/hooks'
import {FeedList} from '@/Component/lists/FeedList'
import {ListRefresh} from '@/Component/lists/ListRefresh'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppSelector} from '@/core'
import type {QuoteInvitation} from '../requests'
import {selectLeads, selectLeadsLoading, selectLeadsStatus, selectLocale} from '../selectors'
import {EmptyState} from './EmptyState'
import {RequestCard} from './RequestCard'
import type {ListScrollProps} from './StickyScrollView'

/** The props that all cards share. */
type CardProps = Omit<ComponentProps<typeof RequestCard>, 'quote'>

interface LeadListProps extends ListScrollProps<QuoteInvitation>, Omit<CardProps, 'locale'> {
  onRefresh: () => void
  onEndReached: () => void
}

/** The list of leads. Its loading indicators read the store themselves, so that loading doesn't re-render the rows. */
export function LeadList({open, showSkipRequestModal, onRefresh, ...list}: LeadListProps) {
  const leads = useAppSelector(selectLeads)
  const locale = useAppSelector(selectLocale)
  const cardProps = useMemo<CardProps>(
    () => ({locale, open, showSkipRequestModal}),
    [locale, open, showSkipRequestModal],
  )
  return (
    <FeedList
      {...list}
      data={leads}
      extraData={cardProps}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      onEndReachedThreshold={0.3}
      refreshControl={<LeadRefresh onRefresh={onRefresh} />}
      ListEmptyComponent={<NoLeads onRetry={onRefresh} />}
      ListFooterComponent={LoadingMore}
      contentContainerStyle={content}
    />
  )
}

const SHOWN_STATUSES = ['WAIT_QUOTED', 'QUOTED']

function renderItem({item, extraData}: {item: QuoteInvitation; extraData?: CardProps}) {
  // The list is requested with this status, so a lead without one has it as well.
  const {status = 'WAIT_QUOTED'} = item
  return extraData && SHOWN_STATUSES.includes(status) ? <RequestCard quote={item} {...extraData} /> : null
}

const keyExtractor = (lead: QuoteInvitation) => `requestList-${lead.reqId}`

const LeadRefresh = (props: Omit<ComponentProps<typeof ListRefresh>, 'isLoading'>) => (
  <ListRefresh {...props} isLoading={useAppSelector(selectLeadsLoading)} />
)

function LoadingMore() {
  const isLoadingMore = useAppSelector(state => selectLeadsLoading(state) && selectLeads(state).length > 0)
  return useDelayedFlag(isLoadingMore) ? <ListFooterLoading /> : null
}

/** Shown while the list is empty. */
function NoLeads({onRetry}: {onRetry: () => void}) {
  const status = useAppSelector(selectLeadsStatus)
  if (status === 'failed') return <TryAgain onPress={onRetry} />
  return status === 'loaded' ? <EmptyState /> : null
}

const content = {paddingTop: 16, paddingBottom: 56}
