import {useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {OwnText} from '@/Component/texts/OwnText'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {reviewMessages} from '../texts'
import {LocationDialog, useLocationPermission} from './LocationDialog'
import {OptionTag} from './OptionTag'
import {ALL, toggleCategory} from './reviewFilter'
import type {ReviewFilter, ReviewFilterOptions} from './reviewFilter'

interface ReviewFilterFormModalProps {
  visible: boolean
  section: 'categories' | 'sort'
  filter: ReviewFilterOptions
  /** The filter that is currently applied. */
  selectedFilter: ReviewFilter
  onClose: () => void
  submitFilter: (filter: ReviewFilter) => void
}

/** The sheet for one part of the filter. The close button keeps unapplied choices, the backdrop does not. */
export function ReviewFilterFormModal(props: ReviewFilterFormModalProps) {
  const {visible, section, filter, selectedFilter, onClose, submitFilter} = props
  const [form, setForm] = useState({selectedFilter, values: selectedFilter})
  // Starts again from the applied filter whenever that changes.
  if (form.selectedFilter !== selectedFilter) setForm({selectedFilter, values: selectedFilter})
  const {values} = form
  const change = (changed: ReviewFilter) => setForm(current => ({...current, values: {...current.values, ...changed}}))
  const location = useLocationPermission()

  const sortBy = async (sort: string) => {
    if (sort === 'distance') await location.request()
    change({sort})
  }
  const isCategories = section === 'categories'
  return (
    <SheetBottom
      visible={visible}
      label={<OwnText {...(isCategories ? reviewMessages.categories : reviewMessages.sort)} />}
      headerRightComponent={
        isCategories && (
          <Touchable testID="merchantFilter_formLocalResetBtn" hitSlop={8} onPress={() => change({categories: [ALL]})}>
            <Text style={styles.reset}>
              <OwnText {...reviewMessages.localClearAll} />
            </Text>
          </Touchable>
        )
      }
      onClosedPress={onClose}
      onBackdropPress={() => {
        onClose()
        setForm({selectedFilter, values: selectedFilter})
      }}
    >
      <ScrollView style={styles.body} contentContainerStyle={styles.options}>
        {(filter[section] ?? []).map(item =>
          isCategories ? (
            <OptionTag
              key={item.value}
              item={item}
              showTick
              checked={values.categories?.includes(item.value) ?? false}
              testIDPrefix="category"
              onPress={value => change({categories: toggleCategory(values.categories, value)})}
            />
          ) : (
            <OptionTag
              key={item.value}
              item={item}
              checked={values.sort === item.value}
              testIDPrefix="sort"
              onPress={value => void sortBy(value)}
            />
          ),
        )}
      </ScrollView>
      <View style={styles.footer}>
        <Button
          color="appColor"
          label={<OwnText {...reviewMessages.apply} />}
          testID="merchantFilter_footer_submitBtn"
          onPress={() => submitFilter(values)}
        />
      </View>
      <LocationDialog {...location} />
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  reset: {...typography.SmallLight, color: colorTokens.grey},
  body: {flexGrow: 0, flexShrink: 1},
  options: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 16},
  footer: {width: '90%', alignSelf: 'center', paddingTop: 8, paddingBottom: dimensions.screenSafeAreaBottom},
})
