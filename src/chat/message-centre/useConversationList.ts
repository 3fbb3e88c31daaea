import {useIsFocused} from '@react-navigation/native'
import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {fetchNotificationStatus, useAppDispatch, useAppSelector} from '@/core'
import {selectUnreadChats} from '../notifications/selectors'
import {PAGE_SIZE, useConversationHistory} from './queries'
import type {Conversation} from './requests'
import {useDebouncedEffect} from './useDebouncedEffect'

/** How often the count has risen since the list was mounted. */
function useRises(count: number) {
  const [seen, setSeen] = useState({count, rises: 0})
  if (count !== seen.count) setSeen({count, rises: seen.rises + (count > seen.count ? 1 : 0)})
  return seen.rises
}

/** The conversations, which are loaded on opening, on return, on new messages and while scrolling. */
export function useConversationList(profileId: string) {
  const dispatch = useAppDispatch()
  const history = useConversationHistory(profileId)
  const refresh = () => void history.restart()
  const listRef = useRef<FlashListRef<Conversation>>(null)

  const isReFocused = useIsReFocused()
  const comeBack = useEffectEvent(() => {
    listRef.current?.scrollToOffset({offset: 0, animated: false})
    refresh()
    dispatch(fetchNotificationStatus())
  })
  useEffect(() => {
    if (isReFocused) comeBack()
  }, [isReFocused])

  const rises = useRises(useAppSelector(selectUnreadChats))
  const isFocused = useIsFocused()
  useDebouncedEffect(rises, () => {
    // A return to the list refreshes it anyway.
    if (rises === 0 || !isFocused) return
    const {endIndex = 0} = listRef.current?.computeVisibleIndices() ?? {}
    // The first page is enough, unless the pro has scrolled further down and would lose the place.
    void (endIndex < PAGE_SIZE ? history.restart() : history.refetch())
  })

  return {...history, listRef, refresh}
}
