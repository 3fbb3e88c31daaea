import {createContext, useContext, useMemo, useState} from 'react'
import type {PropsWithChildren} from 'react'

interface ConversationListValues {
  searchText: string
  setSearchText: (text: string) => void
  /** Empty for all profiles. */
  selectedProfileId: string
  setSelectedProfileId: (profileId: string) => void
}

const noop = () => undefined

const ConversationListContext = createContext<ConversationListValues>({
  searchText: '',
  setSearchText: noop,
  selectedProfileId: '',
  setSelectedProfileId: noop,
})

export const useConversationFilters = () => useContext(ConversationListContext)

/** The search text and the profile by which the conversations are filtered. */
export function ConversationListProvider({children}: PropsWithChildren) {
  const [searchText, setSearchText] = useState('')
  const [selectedProfileId, setSelectedProfileId] = useState('')
  const values = useMemo(
    () => ({searchText, setSearchText, selectedProfileId, setSelectedProfileId}),
    [searchText, selectedProfileId],
  )
  return <ConversationListContext.Provider value={values}>{children}</ConversationListContext.Provider>
}
