import type {FlashListProps, FlashListRef} from '@shopify/flash-list'
import {useMemo} from 'react'
import type {Ref} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import {RowList} from '@/Component/lists/RowList'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {EmptyNotificationsPicture} from '@/Component/pictures/pictures'
import {colorTokens, typography} from '@/Component/tokens'
import type {ErrorRecord} from '@/core'
import {ListPlaceholder} from '../../components/ListPlaceholder'
import type {NotificationSection} from '../daySections'
import type {NotificationItem} from '../requests'
import {NotificationCard} from './NotificationCard'
import {SectionHeader} from './SectionHeader'

/** A section's heading, or a notification beneath it. */
export type NotificationRow = NotificationSection['type'] | NotificationItem

/** What the cards need besides their notification. */
interface CardInputs {
  opened: ReadonlySet<NotificationItem['id']>
  locale: string
  open: (notification: NotificationItem, isUnread: boolean) => void
}

interface RecordListProps {
  /** To jump to the top. */
  sectionRef: Ref<FlashListRef<NotificationRow>>
  sections: readonly NotificationSection[]
  cardInputs: CardInputs
  loading: boolean
  isEndResult: boolean
  error?: ErrorRecord
  onRefresh: () => void
  fetchMore: () => void
}

export function RecordList(props: RecordListProps) {
  const {sectionRef, sections, cardInputs, loading, isEndResult, error, onRefresh, fetchMore} = props
  const rows = useMemo(() => sections.flatMap(({type, data}): NotificationRow[] => [type, ...data]), [sections])
  const headings = useMemo(() => rows.flatMap((row, index) => (typeof row === 'string' ? [index] : [])), [rows])
  if (loading && rows.length === 0) return <ListPlaceholder loading onRetry={onRefresh} />
  return (
    <RowList
      listRef={sectionRef}
      data={rows}
      extraData={cardInputs}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      getItemType={getItemType}
      stickyHeaderIndices={headings}
      isLoading={loading}
      onRefresh={onRefresh}
      onEndReached={fetchMore}
      onEndReachedThreshold={0.2}
      footer={
        rows.length > 0 && (
          <RecordListFooter isEndResult={isEndResult} loading={loading} error={error} onRetry={fetchMore} />
        )
      }
      empty={<EmptySection error={error} onRetry={onRefresh} />}
    />
  )
}

const keyExtractor = (row: NotificationRow) => (typeof row === 'string' ? row : `notification-${row.id}`)
const getItemType = (row: NotificationRow) => (typeof row === 'string' ? 'heading' : 'notification')
const renderItem: FlashListProps<NotificationRow>['renderItem'] = ({item, extraData, target}) => {
  if (typeof item === 'string') return <SectionHeader type={item} isSticky={target === 'StickyHeader'} />
  const {opened, locale, open} = extraData as CardInputs
  return (
    <NotificationCard
      notification={item}
      isUnread={!item.viewed && !opened.has(item.id)}
      locale={locale}
      onPress={open}
    />
  )
}

const EmptySection = (request: {error?: ErrorRecord; onRetry: () => void}) => (
  <ListPlaceholder
    {...request}
    picture={<EmptyNotificationsPicture />}
    text={<FormattedMessage id="notification.noNotification" defaultMessage="暫無通知" />}
  />
)

interface RecordListFooterProps {
  isEndResult: boolean
  loading: boolean
  error?: ErrorRecord
  onRetry: () => void
}

function RecordListFooter({isEndResult, loading, error, onRetry}: RecordListFooterProps) {
  if (!isEndResult && loading) return <ListFooterLoading />
  if (!isEndResult && error) return <TryAgain isBelowRows error={error} onPress={onRetry} />
  return <LivePeriodTip />
}

const LivePeriodTip = () => (
  <Text style={styles.tip}>
    <FormattedMessage id="notification.livePeriodTip" defaultMessage="只會保留過去60天的消息通知" />
  </Text>
)

const styles = StyleSheet.create({
  tip: {...typography.SmallLight, color: colorTokens.grey50, textAlign: 'center', paddingVertical: 24},
})
