import {useMemo} from 'react'
import type {ComponentProps} from 'react'
import {useLasting} from '@/Component/hooks'
import {FeedList} from '@/Component/lists/FeedList'
import {ListRefresh} from '@/Component/lists/ListRefresh'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppSelector} from '@/core'
import type {QuoteInvitation} from '../requests'
import {selectLastLeadPage, selectLeads, selectLeadsLoading, selectLocale} from '../selectors'
import {EmptyState} from './EmptyState'
import {RequestCard} from './RequestCard'
import type {ScrollTie} from './StickyScrollView'

type CardInputs = Omit<ComponentProps<typeof RequestCard>, 'quote'>

interface LeadListProps extends ScrollTie<QuoteInvitation>, Omit<CardInputs, 'locale'> {
  onRefresh: () => void
  onEndReached: () => void
}

/** The leads themselves. They alone are drawn anew when a page arrives; what shows its loading follows that by itself. */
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
  // The list was asked for leads that wait: one that doesn't say so is no other.
  const {status = 'WAIT_QUOTED'} = item
  return extraData && SHOWN_STATUSES.includes(status) ? <RequestCard quote={item} {...extraData} /> : null
}

const keyExtractor = (lead: QuoteInvitation) => `requestList-${lead.reqId}`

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

const content = {paddingTop: 16, paddingBottom: 56}
