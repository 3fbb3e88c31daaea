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
  // Only who wants to choose one needs them.
  useEffect(() => void dispatch(fetchProfiles({}, true)), [dispatch])
  // The list of profiles, closed meanwhile, left none behind.
  const isMissing = useAppSelector(state => state.supplier.profile.profiles.length === 0)
  const isBack = useIsReFocused()
  useEffect(() => {
    if (isBack && isMissing) dispatch(fetchProfiles({}, true))
    // What came, or did not, is no reason to ask again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isBack, dispatch])

  return searchBoxVisible ? (
    <SearchBarFilter onCancel={() => onSearchBoxToggle(false)} />
  ) : (
    <ProfileFilter onSearchPress={() => onSearchBoxToggle(true)} />
  )
}
