import {memo, useCallback} from 'react'
import {StyleSheet, View} from 'react-native'
import {useForm} from 'react-final-form'
import {useFormValue} from '@/Component/fields/formFields'
import {Divider} from '@/Component/lists/Divider'
import type {DistrictRegion} from '@/intl'
import {FoldingGroup} from '../FoldingGroup'
import {cityKey, toggleDistrict, toggleRegion} from './districtValues'
import {ItemRow} from './ItemRow'

export type SelectMethod = 'multiple' | 'single'

interface RegionItemProps {
  region: DistrictRegion
  fieldName: string
  selectMethod: SelectMethod
}

const FOLD_MS = 250
const none: number[] = []

/** A region and its districts. It subscribes only to its part of the field: other changes don't re-render it. */
export const RegionItem = memo(function RegionItem({region, fieldName, selectMethod}: RegionItemProps) {
  const chosen = useFormValue<number[]>(`${fieldName}.${cityKey(region.regionCode)}`) || none
  const List = selectMethod === 'single' ? SingleDistrictSelectControl : SimpleCheckboxControl
  return (
    <View>
      <FoldingGroup
        label={region.cityLabel}
        startsOpen={chosen.length > 0}
        duration={FOLD_MS}
        headerStyle={styles.header}
      >
        <View style={styles.list}>
          <List region={region} fieldName={fieldName} chosen={chosen} />
        </View>
      </FoldingGroup>
      <Divider style={styles.divider} />
    </View>
  )
})

interface ListProps extends Omit<RegionItemProps, 'selectMethod'> {
  chosen: number[]
}

/** Selects any number of districts, or the whole region. */
function SimpleCheckboxControl({region, fieldName, chosen}: ListProps) {
  const form = useForm()
  const {regionCode, regionLabel, districts} = region
  const name = `${fieldName}.${cityKey(regionCode)}`
  const isWhole = chosen.includes(regionCode)
  const press = useCallback(
    (id: number) => {
      const list: number[] = form.getFieldState(name)?.value || none
      form.change(name, id === regionCode ? toggleRegion(region, list) : toggleDistrict(region, list, id))
    },
    [form, name, region, regionCode],
  )
  return (
    <>
      <ItemRow type="checkbox" label={regionLabel} value={regionCode} checked={isWhole} onPress={press} />
      {districts.map(({value, label}) => (
        <ItemRow
          key={value}
          type="checkbox"
          label={label}
          value={value}
          checked={isWhole || chosen.includes(value)}
          onPress={press}
        />
      ))}
    </>
  )
}

/** Selects a single district; choosing one deselects that of any other region. */
function SingleDistrictSelectControl({region, fieldName, chosen}: ListProps) {
  const form = useForm()
  const key = cityKey(region.regionCode)
  const press = useCallback(
    (id: number) => {
      const list: number[] = form.getFieldState(`${fieldName}.${key}`)?.value || none
      form.change(fieldName, {[key]: list.includes(id) ? [] : [id]})
    },
    [form, fieldName, key],
  )
  return region.districts.map(({value, label}) => (
    <ItemRow key={value} type="radio" label={label} value={value} checked={chosen.includes(value)} onPress={press} />
  ))
}

const styles = StyleSheet.create({
  header: {padding: 16, paddingBottom: 8},
  list: {paddingBottom: 8},
  divider: {marginTop: 8, marginHorizontal: 16},
})
