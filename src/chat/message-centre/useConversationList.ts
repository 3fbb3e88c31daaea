import {useIsFocused} from '@react-navigation/native'
import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {fetchNotificationStatus, useAppDispatch, useAppSelector} from '@/core'
import {selectUnreadChats} from '../notifications/selectors'
import {PAGE_SIZE, useConversationHistory} from './queries'
import type {Conversation} from './requests'
import {useDebouncedEffect} from './useDebouncedEffect'

/** How often the count has increased since the list was mounted. */
function useIncreases(count: number) {
  const [last, setLast] = useState({count, increases: 0})
  if (count !== last.count) setLast({count, increases: last.increases + (count > last.count ? 1 : 0)})
  return last.increases
}

/** The conversations. They are fetched on opening, on return, on new messages and while scrolling. */
export function useConversationList(profileId: string) {
  const dispatch = useAppDispatch()
  const history = useConversationHistory(profileId)
  const refresh = () => void history.restart()
  const listRef = useRef<FlashListRef<Conversation>>(null)

  const isReFocused = useIsReFocused()
  const onReturn = useEffectEvent(() => {
    listRef.current?.scrollToOffset({offset: 0, animated: false})
    refresh()
    dispatch(fetchNotificationStatus())
  })
  useEffect(() => {
    if (isReFocused) onReturn()
  }, [isReFocused])

  const increases = useIncreases(useAppSelector(selectUnreadChats))
  const isFocused = useIsFocused()
  useDebouncedEffect(increases, () => {
    // On opening and on return, the list is fetched anyway.
    if (increases === 0 || !isFocused) return
    const {endIndex = 0} = listRef.current?.computeVisibleIndices() ?? {}
    // `restart` drops all pages but the first: a pro who has scrolled beyond it would lose the scroll position.
    void (endIndex < PAGE_SIZE ? history.restart() : history.refetch())
  })

  return {...history, listRef, refresh}
}
