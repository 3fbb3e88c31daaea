import {createContext, useContext, useMemo, useState} from 'react'
import type {PropsWithChildren} from 'react'

interface ConversationListValues {
  searchText: string
  setSearchText: (text: string) => void
  /** Empty for all profiles. */
  selectedProfileId: string
  setSelectedProfileId: (profileId: string) => void
}

const nothing = () => undefined

const ConversationListContext = createContext<ConversationListValues>({
  searchText: '',
  setSearchText: nothing,
  selectedProfileId: '',
  setSelectedProfileId: nothing,
})

export const useConversationChoice = () => useContext(ConversationListContext)

/** The search text and profile that filter the conversations, kept as long as the message centre is mounted. */
export function ConversationListProvider({children}: PropsWithChildren) {
  const [searchText, setSearchText] = useState('')
  const [selectedProfileId, setSelectedProfileId] = useState('')
  const values = useMemo(
    () => ({searchText, setSearchText, selectedProfileId, setSelectedProfileId}),
    [searchText, selectedProfileId],
  )
  return <ConversationListContext.Provider value={values}>{children}</ConversationListContext.Provider>
}
