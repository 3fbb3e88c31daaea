import {useCallback} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {useFormValue} from '@/Component/fields/formFields'
import {SearchSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import type {DistrictFormValue} from '../../formValues'
import {cityKey, toggleDistrict} from './districtValues'
import type {FoundDistrict, Regions} from './districtValues'
import {ItemRow} from './ItemRow'
import type {SelectMethod} from './RegionItem'

interface SearchResultProps {
  districts: Regions
  results: readonly FoundDistrict[]
  fieldName: string
  selectMethod: SelectMethod
}

/** The districts that a search has found, from all regions. */
export function SearchResult({districts, results, fieldName, selectMethod}: SearchResultProps) {
  const form = useForm()
  const value = useFormValue<DistrictFormValue>(fieldName) || {}
  const press = useCallback(
    (rowValue: string) => {
      const [id = 0, regionCode = 0] = rowValue.split('|').map(Number)
      const region = districts[regionCode]
      if (!region) return
      const key = cityKey(regionCode)
      const list: number[] = (form.getFieldState(fieldName)?.value as DistrictFormValue | undefined)?.[key] ?? []
      if (selectMethod === 'multiple') form.change(`${fieldName}.${key}`, toggleDistrict(region, list, id))
      else form.change(fieldName, {[key]: list.includes(id) ? list.filter(chosenId => chosenId !== id) : [id]})
    },
    [form, districts, fieldName, selectMethod],
  )
  return (
    <View style={styles.list}>
      {results.map(({value: id, label, region: {regionCode}}) => {
        const chosen = value[cityKey(regionCode)] ?? []
        // The same district can be listed in two regions.
        const rowValue = `${id}|${regionCode}`
        return (
          <ItemRow
            key={rowValue}
            type={selectMethod === 'single' ? 'radio' : 'checkbox'}
            label={label}
            value={rowValue}
            checked={chosen.includes(id) || chosen.includes(regionCode)}
            onPress={press}
          />
        )
      })}
    </View>
  )
}

export function SearchEmptyState() {
  return (
    <View style={styles.empty} role="status">
      <View style={styles.picture}>
        <SearchSVGIcon width={56} height={56} color={appColors.main} />
      </View>
      <Text style={styles.emptyText}>
        <FormattedMessage id="profile.districtForm.emptyStateMessage" defaultMessage="找不到相關地區" />
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  list: {marginTop: 8, rowGap: 8},
  empty: {marginTop: 24, alignItems: 'center', rowGap: 24},
  picture: {
    width: 120,
    height: 120,
    borderRadius: 60,
    backgroundColor: appColors[5],
    alignItems: 'center',
    justifyContent: 'center',
  },
  emptyText: {...typography.BodyLight, color: colorTokens.grey, textAlign: 'center'},
})
