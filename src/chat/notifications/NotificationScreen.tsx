import {useFocusEffect} from '@react-navigation/native'
import type {FlashListRef} from '@shopify/flash-list'
import {useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/Component/Button'
import {Header} from '@/Component/Header'
import {colorTokens} from '@/Component/tokens'
import {
  fetchNotificationStatus,
  getIsAuthenticated,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
  useMutationWithError,
} from '@/core'
import {clock} from '@/platform/clock'
import {statusBar} from '@/platform/status-bar'
import {FilterBar} from './components/FilterBar'
import {RecordList} from './components/RecordList'
import type {NotificationRow} from './daySections'
import {readAllNotifications} from './requests'
import type {NotificationFilter} from './requests'
import {useImpressions} from './useImpressions'
import {useNotificationList} from './useNotificationList'
import {useOpenNotification} from './useOpenNotification'

const PAGE_NAME = 'Notification Listing'

export function NotificationScreen() {
  const dispatch = useAppDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const locale = useAppSelector(state => state.intl.localeDisplay)
  const [filter, setFilter] = useState<NotificationFilter>('all')
  const {rows, isFetching, error, refresh, refreshAll, fetchMore} = useNotificationList(filter)
  const {opened, open} = useOpenNotification(useImpressions(rows))
  const cardInputs = useMemo(() => ({opened, locale, open}), [opened, locale, open])
  const listRef = useRef<FlashListRef<NotificationRow>>(null)

  // Once there was something to choose from, the filters stay, or an empty kind could not be left.
  const [hasFilters, setHasFilters] = useState(false)
  if (!hasFilters && rows.length > 0) setHasFilters(true)

  useEffect(() => UniversalTracker.mpTrackPageView({page_name: PAGE_NAME, business_model: 'Generic'}, PAGE_NAME), [])
  useFocusEffect(useCallback(() => statusBar.setStyle('dark-content'), []))

  const readAll = useMutationWithError(readAllNotifications, {
    onSuccess: () => {
      refreshAll()
      dispatch(fetchNotificationStatus())
    },
  })
  const changeFilter = (value: NotificationFilter) => {
    listRef.current?.scrollToOffset({offset: 0, animated: false})
    clock.afterInteractions(() => setFilter(value === filter ? 'all' : value))
  }

  return (
    <View style={styles.screen}>
      <Header
        title={<FormattedMessage id="notification.title" defaultMessage="通知" />}
        flexNum={{left: 2, center: 3, right: 2}}
        rightComponent={rows.length > 0 && (
          <Button
            size="tiny"
            color="grey"
            label={<FormattedMessage id="notification.readAll" defaultMessage="全部已讀" />}
            disabled={readAll.isLoading}
            onPress={() => readAll.mutate()}
          />
        )}
      />
      {hasFilters && isAuthenticated && <FilterBar selectedValue={filter} onChange={changeFilter} />}
      <RecordList
        listRef={listRef}
        rows={rows}
        cardInputs={cardInputs}
        loading={isFetching}
        error={error}
        onRefresh={refresh}
        fetchMore={fetchMore}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
})
