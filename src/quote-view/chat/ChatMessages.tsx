import type {FlashListRef} from '@shopify/flash-list'
import {useMemo, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {useCommonLabel} from '@/Component/displayable'
import {FlashList} from '@/Component/lists/FlashList'
import {fromNewest, useConversationScroll} from '@/Component/lists/useConversationScroll'
import {isToday} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {typography} from '@/Component/tokens'
import {ProgressLoadingScreen} from '@/Component/waiting/ProgressLoadingScreen'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {fetchChatHistory, getUser, useAppDispatch, useAppSelector} from '@/core'
import {MessageListItem} from './MessageListItem'
import {ReminderProvider} from './RateReminder'
import {createRowMaker} from './rows'
import type {ChatRow} from './rows'

/** The messages, grouped by day, with the newest at the bottom. */
export function ChatMessages({quoteId}: {quoteId: string}) {
  const dispatch = useAppDispatch()
  const commonLabel = useCommonLabel()
  const messages = useAppSelector(state => state.chat.chatMessage)
  const hasHistory = useAppSelector(state => state.chat.historyFetched)
  const hasFailed = useAppSelector(state => state.chat.historyFailed)
  const userId = useAppSelector(state => getUser(state).userId)
  const [makeRows] = useState(() => createRowMaker(userId))
  const rows = useMemo(() => makeRows(messages), [makeRows, messages])

  const list = useRef<FlashListRef<ChatRow>>(null)
  const [newest] = messages
  const {stayAtEnd, trackPosition} = useConversationScroll(list, newest?.senderId === userId ? newest : undefined)

  if (!rows.length) {
    if (hasFailed) return <TryAgain onPress={() => dispatch(fetchChatHistory(quoteId, true))} />
    return hasHistory ? <View style={styles.list} /> : <ProgressLoadingScreen />
  }
  return (
    <ReminderProvider quoteId={quoteId} messages={messages}>
      <FlashList
        ref={list}
        aria-label={commonLabel('conversation')}
        data={rows}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        getItemType={getItemType}
        maintainVisibleContentPosition={fromNewest}
        onScroll={trackPosition}
        // The keyboard makes the list shorter.
        onLayout={stayAtEnd}
        onContentSizeChange={stayAtEnd}
        style={styles.list}
        contentContainerStyle={styles.content}
      />
    </ReminderProvider>
  )
}

const renderItem = ({item}: {item: ChatRow}) => (
  <>
    {item.startsDay && <DayTitle timestamp={item.message.timestamp} />}
    <MessageListItem message={item.message} isOwn={item.isOwn} />
  </>
)
const keyExtractor = (row: ChatRow) => row.key
/** The list recycles rows of the same type as it scrolls. */
const getItemType = ({message, isOwn}: ChatRow) => (message.system ? 'system' : `${message.type}${isOwn ? ' own' : ''}`)

function DayTitle({timestamp}: {timestamp: number}) {
  const {formatMessage} = useIntl()
  const isEnglish = useAppSelector(state => !state.intl.locale.startsWith('zh'))
  const day = new Date(timestamp * 1000)
  const title = isToday(day)
    ? formatMessage({id: 'notification.todaySection', defaultMessage: '今天'})
    : formatDate(day, isEnglish ? 'MMM d, yyyy' : 'yyyy年M月d日')
  return (
    <Text role="heading" style={styles.day}>
      {title}
    </Text>
  )
}

const styles = StyleSheet.create({
  list: {flex: 1},
  content: {paddingBottom: 16},
  day: {...typography.Tiny, textAlign: 'center', marginTop: 16, marginBottom: 8},
})
