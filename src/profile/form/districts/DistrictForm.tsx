import {memo, useDeferredValue, useMemo, useState} from 'react'
import type {ComponentProps} from 'react'
import {StyleSheet, View} from 'react-native'
import {TextInput} from '@/Component/fields/TextInput'
import {useSpoken} from '@/Component/displayable'
import {SearchSVGIcon} from '@/Component/icons'
import {searchDistricts} from './districtValues'
import type {Regions} from './districtValues'
import {RegionItem} from './RegionItem'
import type {SelectMethod} from './RegionItem'
import {SearchEmptyState, SearchResult} from './SearchResult'

interface DistrictFormProps {
  districts: Regions
  /** The field of the form around, such as "serviceDistricts". */
  fieldName: string
  showSearchInput?: boolean
  selectMethod?: SelectMethod
}

/** Chooses districts, from their regions or by a search. */
export function DistrictForm({
  districts,
  fieldName,
  showSearchInput = false,
  selectMethod = 'multiple',
}: DistrictFormProps) {
  const searchName = useSpoken()('search')
  const [text, setText] = useState('')
  // Letters show at once; what they find follows as fast as the phone can draw it.
  const searched = useDeferredValue(text)
  const inputProps = useMemo(() => ({value: text, 'aria-label': searchName}), [text, searchName])
  return (
    <View>
      {showSearchInput && (
        <View style={styles.search}>
          <TextInput inputProps={inputProps} onChange={setText} suffixComponent={<SearchSVGIcon />} />
        </View>
      )}
      <Found searched={searched} districts={districts} fieldName={fieldName} selectMethod={selectMethod} />
    </View>
  )
}

const Found = memo(function Found({
  searched,
  ...rest
}: {searched: string} & Omit<ComponentProps<typeof SearchResult>, 'results'>) {
  const {districts, ...field} = rest
  if (!searched.trim())
    return Object.values(districts).map(region => <RegionItem key={region.regionCode} region={region} {...field} />)
  const results = searchDistricts(districts, searched)
  return results.length > 0 ? <SearchResult {...rest} results={results} /> : <SearchEmptyState />
})

const styles = StyleSheet.create({search: {marginTop: 24, marginHorizontal: 16}})
