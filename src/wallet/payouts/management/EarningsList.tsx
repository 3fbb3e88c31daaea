import {useMemo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Tabs} from '@/Component/bars/Tabs'
import {appColors, colorTokens, HEIGHT, typography} from '@/Component/tokens'
import {CardSkeleton} from '@/Component/waiting/CardSkeleton'
import {Notice} from '@/Component/waiting/Notice'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {NoDealPicture} from '@/jobs/components'
import {clock} from '@/platform/clock'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import type {PayoutHistoryItem, RedeemRecord} from '../requests'
import {CollapsingList} from './CollapsingList'
import {dayRows} from './dayRows'
import type {DayRow} from './dayRows'
import {PayoutCard, RedeemCard} from './EarningRow'
import {HeaderSection} from './HeaderSection'
import {currentMonth} from './months'
import {useEarnings} from './useEarnings'
import type {EarningsTab} from './useEarnings'

type Row = DayRow<{record: RedeemRecord} | {transfer: PayoutHistoryItem}>

/** The month's redeemed services, or all transfers that were paid, listed by day below the month's total. */
export function EarningsList() {
  const locale = useAppSelector(getLocaleDisplay)
  const [month, setMonth] = useState(() => currentMonth(new Date(clock.now()), locale))
  const [tab, setTab] = useState<EarningsTab>('redeemed')
  const {earnings, transfers, isLoading, error, isRefreshing, refresh} = useEarnings(month, tab)

  const {details} = earnings.data
  const rows = useMemo(
    (): Row[] =>
      tab === 'redeemed'
        ? dayRows(
            (details ?? []).map(record => ({record})),
            ({record}) => record.serviceDate?.slice(0, 10),
          )
        : dayRows(
            transfers.filter(({status}) => status === 'PAID').map(transfer => ({transfer})),
            ({transfer}) => transfer.payoutDay,
          ),
    [tab, details, transfers],
  )
  return (
    <CollapsingList
      header={
        <HeaderSection
          selectedMonth={month}
          onMonthSelected={setMonth}
          disabled={tab === 'paid'}
          payoutDashboardContent={earnings.data}
          isLoading={earnings.isLoading}
        />
      }
      strip={<Tabs<EarningsTab> items={tabs} selectedValue={tab} onPress={setTab} containerStyle={styles.tabs} />}
      part={tab}
      data={rows}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      getItemType={typeOf}
      showsVerticalScrollIndicator={false}
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} color={appColors.main} />}
      ListFooterComponent={
        rows.length > 0 ? (
          <View style={styles.footer} />
        ) : isLoading ? (
          <View style={styles.waiting}>
            <CardSkeleton />
          </View>
        ) : error ? (
          <TryAgain error={error} onPress={refresh} />
        ) : (
          <ListEmptyComponent />
        )
      }
    />
  )
}

const renderItem = ({item: row}: {item: Row}) => <DayRowView row={row} />
const keyOf = (item: NonNullable<Row['item']>) =>
  'record' in item ? `record-${item.record.dealTransUsageId}` : `transfer-${item.transfer.id}`
const keyExtractor = (row: Row) => (row.item ? keyOf(row.item) : `day-${row.day}`)
const typeOf = (row: Row) => (row.item ? 'item' : 'day')

const tabs = [
  {label: <FormattedMessage id="payoutManagement.redeem" defaultMessage="兌換紀錄" />, value: 'redeemed'},
  {label: <FormattedMessage id="payoutManagement.payout" defaultMessage="轉賬紀錄" />, value: 'paid'},
] as const

function DayRowView({row: {day, item}}: {row: Row}) {
  if (!item)
    return (
      <Text role="heading" style={styles.day}>
        {day}
      </Text>
    )
  return 'record' in item ? <RedeemCard record={item.record} /> : <PayoutCard transfer={item.transfer} />
}

const ListEmptyComponent = () => (
  <View style={styles.empty}>
    <Notice picture={<NoDealPicture />}>
      <FormattedMessage
        id="payoutManagement.listEmpty"
        defaultMessage="暫時未有記錄，可以前往桌面版的專家檔案設定優化服務內容，以獲取更多客戶查詢"
      />
    </Notice>
  </View>
)

const styles = StyleSheet.create({
  tabs: {borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  day: {
    ...typography.Tiny,
    color: colorTokens.grey,
    paddingTop: 16,
    paddingBottom: 4,
    paddingHorizontal: 16,
    backgroundColor: colorTokens.white,
  },
  footer: {height: 48, backgroundColor: colorTokens.white},
  waiting: {padding: 16},
  // On a small phone the text would be below the edge of the screen.
  empty: {minHeight: HEIGHT < 700 ? 0 : 450},
})
