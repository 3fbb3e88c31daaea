import {memo, useDeferredValue, useMemo, useState} from 'react'
import type {ComponentProps} from 'react'
import {StyleSheet, View} from 'react-native'
import {TextInput} from '@/Component/fields/TextInput'
import {useCommonLabel} from '@/Component/displayable'
import {SearchSVGIcon} from '@/Component/icons'
import {searchDistricts} from './districtValues'
import type {Regions} from './districtValues'
import {RegionItem} from './RegionItem'
import type {SelectMethod} from './RegionItem'
import {SearchEmptyState, SearchResult} from './SearchResult'

interface DistrictFormProps {
  districts: Regions
  /** Name of the form's field, such as "serviceDistricts". */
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
  const searchName = useCommonLabel()('search')
  const [text, setText] = useState('')
  // Deferred, so that typing stays fast while the results render.
  const searched = useDeferredValue(text)
  const inputProps = useMemo(() => ({value: text, 'aria-label': searchName}), [text, searchName])
  return (
    <View>
      {showSearchInput && (
        <View style={styles.search}>
          <TextInput inputProps={inputProps} onChange={setText} suffixComponent={<SearchSVGIcon />} />
        </View>
      )}
      <DistrictChoices searched={searched} districts={districts} fieldName={fieldName} selectMethod={selectMethod} />
    </View>
  )
}

const DistrictChoices = memo(function DistrictChoices({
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
