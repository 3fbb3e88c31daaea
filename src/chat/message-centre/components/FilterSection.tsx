import {useEffect} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {fetchProfiles, useAppDispatch, useAppSelector} from '@/core'
import {ProfileFilter} from './ProfileFilter'
import {SearchBarFilter} from './SearchBarFilter'

interface FilterSectionProps {
  searchBoxVisible: boolean
  onSearchBoxToggle: (visible: boolean) => void
}

export function FilterSection({searchBoxVisible, onSearchBoxToggle}: FilterSectionProps) {
  const dispatch = useAppDispatch()
  // Fails silently: the profiles are needed only to filter by one.
  useEffect(() => void dispatch(fetchProfiles({}, true)), [dispatch])
  // The screen that lists the profiles clears them when it closes.
  const isMissing = useAppSelector(state => state.supplier.profile.profiles.length === 0)
  const isReFocused = useIsReFocused()
  useEffect(() => {
    if (isReFocused && isMissing) dispatch(fetchProfiles({}, true))
    // Does not depend on `isMissing`: an empty or failed reply is no reason to fetch again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isReFocused, dispatch])

  return searchBoxVisible ? (
    <SearchBarFilter onCancel={() => onSearchBoxToggle(false)} />
  ) : (
    <ProfileFilter onSearchPress={() => onSearchBoxToggle(true)} />
  )
}
