import {FlashList} from '@shopify/flash-list'
import type {FlashListRef} from '@shopify/flash-list'
import {memo, useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {ProgressCircle} from '@/Component/ProgressCircle'
import {Touchable} from '@/Component/Touchable'
import {appColors, typography} from '@/Component/tokens'
import type {ErrorRecord} from '@/core'
import {ListPlaceholder} from '../../components/ListPlaceholder'
import {useLabels} from '../labels'
import type {DisplayMessage} from '../messageModel'
import {createRowMaker} from '../rows'
import type {ConversationRow} from '../rows'
import {kindOf, MessagesBubble} from './MessagesBubble'
import type {PhoneBubbleInputs} from './MessagesBubble'

/** So close to the end still counts as there. */
const END = 40

interface ConversationListProps {
  /** Newest first; the newest stands at the bottom, next to the composer. */
  messages: readonly DisplayMessage[]
  hasOlder: boolean
  isFetching: boolean
  error: ErrorRecord | null
  onLoadOlder: () => void
  phone: PhoneBubbleInputs
  /** The quote's panel and questions lie over the ends of the list; the messages there can be moved clear of them. */
  roomAbove: number
  roomBelow: number
}

export const ConversationList = memo(function ConversationList(props: ConversationListProps) {
  const {messages, hasOlder, isFetching, error, onLoadOlder, phone, roomAbove, roomBelow} = props
  const label = useLabels()
  const list = useRef<FlashListRef<ConversationRow>>(null)
  const [makeRows] = useState(createRowMaker)
  const rows = useMemo(() => makeRows(messages), [makeRows, messages])

  // What the pro sends is seen, however far up the pro was reading.
  const newestOwnCopy = messages[0]?.isOwner && !messages[0].sent ? messages[0]._id : undefined
  useEffect(() => {
    if (newestOwnCopy) void list.current?.scrollToEnd({animated: false})
  }, [newestOwnCopy])

  const isAtEnd = useRef(true)
  const stayAtEnd = useCallback(() => {
    if (isAtEnd.current) void list.current?.scrollToEnd({animated: false})
  }, [])
  useEffect(stayAtEnd, [stayAtEnd, roomBelow])
  const noteEnd = ({nativeEvent: {contentOffset, contentSize, layoutMeasurement}}: NativeSyntheticEvent<NativeScrollEvent>) => {
    isAtEnd.current = contentOffset.y + layoutMeasurement.height > contentSize.height - END
  }

  // A history that did not come must not pass for an empty one.
  if (!rows.length && error && !isFetching) return <ListPlaceholder error={error} onRetry={onLoadOlder} />
  return (
    <FlashList
      ref={list}
      aria-label={label('conversation')}
      data={rows}
      extraData={phone}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      getItemType={getItemType}
      maintainVisibleContentPosition={position}
      onStartReached={hasOlder && !isFetching ? onLoadOlder : undefined}
      onStartReachedThreshold={0.5}
      ListHeaderComponent={(
        <View style={{paddingTop: roomAbove}}>
          {hasOlder && <EarlierMessages isLoading={isFetching} onPress={onLoadOlder} />}
        </View>
      )}
      ListFooterComponent={<View style={{height: 16 + roomBelow}} />}
      onScroll={noteEnd}
      // The keyboard and the attachments take their room from the list.
      onLayout={stayAtEnd}
      style={styles.list}
    />
  )
})

/** Always as high, so that nothing moves when loading begins or ends. */
function EarlierMessages({isLoading, onPress}: {isLoading: boolean; onPress: () => void}) {
  const label = useLabels()
  return (
    <View style={styles.earlier}>
      {isLoading
        ? <ProgressCircle size={24} />
        : <Touchable onPress={onPress}><Text style={styles.earlierText}>{label('earlier')}</Text></Touchable>}
    </View>
  )
}

const renderItem = ({item, extraData}: {item: ConversationRow; extraData?: PhoneBubbleInputs}) =>
  extraData ? <MessagesBubble row={item} phone={extraData} /> : null
const keyExtractor = (row: ConversationRow) => row.key
const getItemType = (row: ConversationRow) => kindOf(row.message)
const position = {startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.1, animateAutoScrollToBottom: false}

const styles = StyleSheet.create({
  list: {flex: 1},
  earlier: {height: 48, alignItems: 'center', justifyContent: 'center'},
  earlierText: {...typography.Small, color: appColors.main, padding: 8},
})
