import {memo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {IconButton} from '@/Component/buttons/IconButton'
import {useCommonLabel} from '@/Component/displayable'
import {useStableCallback} from '@/Component/hooks'
import {SearchSVGIcon} from '@/Component/icons'
import type {OrderListFilter} from '../requests'
import {ProfileFilter} from './ProfileFilter'
import {SearchBar} from './SearchBar'
import {StatusFilter} from './StatusFilter'

interface FilterSectionProps {
  filterValues: OrderListFilter
  /** Gets the complete new filter, which applies at once. */
  updateFilter: (filter: OrderListFilter) => void
  isFetching: boolean
  totalCount?: number
}

/** The bar above the orders: filters by profile, status and period, or a search in their place. */
export const FilterSection = memo(function FilterSection(props: FilterSectionProps) {
  const {filterValues, updateFilter, isFetching, totalCount} = props
  const commonLabel = useCommonLabel()
  const [isSearching, setIsSearching] = useState(false)
  const [searchTerm, setSearchTerm] = useState('')

  const change = (changes: Partial<OrderListFilter>) => updateFilter({...filterValues, ...changes})
  const changeSearchTerm = (text: string, isSubmitted: boolean) => {
    setSearchTerm(text)
    if (isSubmitted) change({keywords: text})
  }
  const closeSearch = useStableCallback(() => {
    setIsSearching(false)
    setSearchTerm('')
    if (filterValues.keywords !== undefined) change({keywords: undefined})
  })

  if (isSearching) {
    return (
      <View style={styles.row}>
        <SearchBar
          searchTerm={searchTerm}
          onInputChanged={changeSearchTerm}
          onConfirm={() => change({keywords: searchTerm})}
          dismiss={closeSearch}
        />
      </View>
    )
  }
  return (
    <View style={styles.row}>
      <View style={styles.profile}>
        <ProfileFilter selectedId={filterValues.profileId} onSelect={profileId => change({profileId})} />
      </View>
      <StatusFilter filterValues={filterValues} onSelect={change} isFetching={isFetching} totalCount={totalCount} />
      <IconButton
        color="white"
        iconColor="black"
        size={46}
        icon={searchIcon}
        aria-label={commonLabel('search')}
        onPress={() => setIsSearching(true)}
      />
    </View>
  )
})

const searchIcon = <SearchSVGIcon />

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16, paddingVertical: 12},
  profile: {flex: 1},
})
