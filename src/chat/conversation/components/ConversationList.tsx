import type {FlashListRef} from '@shopify/flash-list'
import {memo, useEffect, useMemo, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {FlashList} from '@/Component/lists/FlashList'
import {fromNewest, useConversationScroll} from '@/Component/lists/useConversationScroll'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, shadow, typography} from '@/Component/tokens'
import type {ErrorRecord} from '@/core'
import {ListPlaceholder} from '../../components/ListPlaceholder'
import type {DisplayMessage} from '../messageModel'
import {createRowMaker, dayAbove} from '../rows'
import type {ConversationRow} from '../rows'
import {DayLabel} from './DayLabel'
import {kindOf, MessagesBubble} from './MessagesBubble'
import type {PhoneBubbleInputs} from './MessagesBubble'

interface ConversationListProps {
  /** Newest first. The list shows the newest at the bottom, next to the composer. */
  messages: readonly DisplayMessage[]
  hasOlder: boolean
  isFetching: boolean
  error: ErrorRecord | null
  onLoadOlder: () => void
  phone: PhoneBubbleInputs
  /**
   * Extra space at the ends of the list, so that its messages can be scrolled out from under the quote panel and the
   * feedback prompt.
   */
  spaceAbove: number
  spaceBelow: number
}

export const ConversationList = memo(function ConversationList(props: ConversationListProps) {
  const {messages, hasOlder, isFetching, error, onLoadOlder, phone, spaceAbove, spaceBelow} = props
  const commonLabel = useCommonLabel()
  const list = useRef<FlashListRef<ConversationRow>>(null)
  const [makeRows] = useState(createRowMaker)
  const rows = useMemo(() => makeRows(messages), [makeRows, messages])
  const rowInputs = useMemo<RowInputs>(() => ({phone, hasOlder}), [phone, hasOlder])

  const newestOwnCopy = messages[0]?.isOwner && !messages[0].sent ? messages[0]._id : undefined
  const {stayAtEnd, trackPosition} = useConversationScroll(list, newestOwnCopy)
  useEffect(stayAtEnd, [stayAtEnd, spaceBelow])
  const [isAtStart, setIsAtStart] = useState(false)

  // A history that is still loading, or has failed to load, must not look like an empty conversation.
  if (!rows.length && hasOlder)
    return <ListPlaceholder loading={!error || isFetching} error={error} onRetry={onLoadOlder} />
  return (
    <>
      <FlashList
        ref={list}
        aria-label={commonLabel('conversation')}
        data={rows}
        extraData={rowInputs}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        getItemType={getItemType}
        maintainVisibleContentPosition={fromNewest}
        // After a failure the pro decides when to try again.
        onStartReached={hasOlder && !isFetching && !error ? onLoadOlder : undefined}
        // Loads older messages early, so that they are mostly there before the pro reaches them, even on a slow
        // connection.
        onStartReachedThreshold={2}
        ListHeaderComponent={hasOlder ? null : <View style={{height: spaceAbove}} />}
        ListFooterComponent={<View style={{height: 16 + spaceBelow}} />}
        onScroll={event => {
          trackPosition(event)
          setIsAtStart(event.nativeEvent.contentOffset.y < 1)
        }}
        // The list shrinks when the keyboard or the attachments open.
        onLayout={stayAtEnd}
        style={styles.list}
      />
      {hasOlder && (isFetching || isAtStart || error) && (
        <View style={[styles.earlier, {top: spaceAbove + 8}]}>
          {isFetching ? (
            <ProgressCircle size={24} />
          ) : (
            <Touchable onPress={onLoadOlder}>
              <Text style={styles.earlierText}>{commonLabel('earlier')}</Text>
            </Touchable>
          )}
        </View>
      )}
    </>
  )
})

interface RowInputs {
  phone: PhoneBubbleInputs
  hasOlder: boolean
}

const renderItem = ({item, index, extraData}: {item: ConversationRow; index: number; extraData?: RowInputs}) =>
  extraData ? (
    <>
      {/* Only above the very first message: a label that vanished when older ones load would make the list jump. */}
      {index === 0 && !extraData.hasOlder && <DayLabel date={dayAbove(item.message)} />}
      <MessagesBubble row={item} phone={extraData.phone} />
      <DayLabel date={item.nextDay} />
    </>
  ) : null
const keyExtractor = (row: ConversationRow) => row.key
const getItemType = (row: ConversationRow) => kindOf(row.message)

const styles = StyleSheet.create({
  list: {flex: 1},
  earlier: {
    position: 'absolute',
    alignSelf: 'center',
    minWidth: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: colorTokens.white,
    ...shadow.cardShadow,
  },
  earlierText: {...typography.Small, color: appColors.main, paddingVertical: 8, paddingHorizontal: 16},
})
