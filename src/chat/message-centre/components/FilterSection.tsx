import {useEffect} from 'react'
import {fetchProfiles, useAppDispatch} from '@/core'
import {ProfileFilter} from './ProfileFilter'
import {SearchBarFilter} from './SearchBarFilter'

interface FilterSectionProps {
  searchBoxVisible: boolean
  onSearchBoxToggle: (visible: boolean) => void
}

export function FilterSection({searchBoxVisible, onSearchBoxToggle}: FilterSectionProps) {
  const dispatch = useAppDispatch()
  useEffect(() => void dispatch(fetchProfiles()), [dispatch])

  return searchBoxVisible
    ? <SearchBarFilter onCancel={() => onSearchBoxToggle(false)} />
    : <ProfileFilter onSearchPress={() => onSearchBoxToggle(true)} />
}
