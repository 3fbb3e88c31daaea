import {useFocusEffect} from '@react-navigation/native'
import type {FlashListRef} from '@shopify/flash-list'
import {useCallback, useEffect, useEffectEvent, useMemo, useRef, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {Header} from '@/Component/bars/Header'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {
  fetchNotificationStatus,
  getIsAuthenticated,
  triggerError,
  UniversalTracker,
  updateNotificatoinStatus,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {statusBar} from '@/platform/status-bar'
import {FilterBar} from './components/FilterBar'
import {RecordList} from './components/RecordList'
import type {NotificationRow} from './components/RecordList'
import {readAllNotification} from './requestHooks'
import type {NotificationFilter, NotificationUser} from './requests'
import {useImpressions} from './useImpressions'
import {useNotifications} from './useNotifications'
import {useOpenNotification} from './useOpenNotification'

const PAGE_NAME = 'Notification Listing'
/** Too narrow for the title and the button side by side at their usual size. */
const isSmallPhone = WIDTH < 360

export function NotificationScreen({route}: ScreenProps<{userType: NotificationUser}>) {
  const {userType} = route.params
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const locale = useAppSelector(state => state.intl.localeDisplay)
  const [filter, setFilter] = useState<NotificationFilter>('all')
  const {sections, refresh, markRead, isFetching, ...list} = useNotifications(userType, filter)
  const {opened, open} = useOpenNotification(useImpressions(sections))
  const cardInputs = useMemo(() => ({opened, locale, open}), [opened, locale, open])
  const sectionRef = useRef<FlashListRef<NotificationRow>>(null)
  const [isReadingAll, readAll] = useReadAll(() => {
    markRead()
    refresh()
  })

  // Once there were notifications, the filters stay: otherwise the pro could not leave a filter that shows none.
  const [hasFilters, setHasFilters] = useState(false)
  if (!hasFilters && sections.length > 0) setHasFilters(true)

  useEffect(() => UniversalTracker.mpTrackPageView({page_name: PAGE_NAME, business_model: 'Generic'}, PAGE_NAME), [])
  useFocusEffect(useCallback(() => statusBar.setStyle('dark-content'), []))

  const changeFilter = (value: NotificationFilter) => {
    sectionRef.current?.scrollToOffset({offset: 0, animated: false})
    clock.afterInteractions(() => setFilter(value === filter ? 'all' : value))
  }

  return (
    <View style={styles.screen}>
      <Header
        title={<FormattedMessage id="notification.title" defaultMessage="通知" />}
        flexNum={{left: 1, center: 1, right: 1}}
        titleStyle={isSmallPhone && typography.BodyTitle}
        rightComponent={
          sections.length > 0 && (
            <Button
              size="tiny"
              color="grey"
              customButtonContainerStyle={isSmallPhone && styles.narrow}
              label={<FormattedMessage id="notification.readAll" defaultMessage="全部已讀" />}
              disabled={isReadingAll}
              onPress={readAll}
            />
          )
        }
      />
      {hasFilters && isAuthenticated && (
        <FilterBar selectedValue={filter} userType={userType} onChange={changeFilter} />
      )}
      <RecordList
        {...list}
        sectionRef={sectionRef}
        sections={sections}
        cardInputs={cardInputs}
        loading={isFetching}
        onRefresh={refresh}
      />
    </View>
  )
}

/** Marks all as read, then updates the list and the badge on the tab. */
function useReadAll(onRead: () => void) {
  const dispatch = useAppDispatch()
  const [[reply, isReadingAll, hasFailed, errorMessage], readAll] = readAllNotification()

  const showRead = useEffectEvent(() => {
    onRead()
    dispatch(updateNotificatoinStatus({unreadInsiteMessages: 0}))
    dispatch(fetchNotificationStatus())
  })
  useEffect(() => {
    if (reply) showRead()
  }, [reply])

  const showError = useEffectEvent(() => {
    // After an ended session there is no text: the sign-in dialog has already reported it.
    if (errorMessage) dispatch(triggerError({errorMessage}))
  })
  useEffect(() => {
    if (hasFailed) showError()
  }, [hasFailed])

  return [isReadingAll, readAll] as const
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  narrow: {paddingHorizontal: 8},
})
