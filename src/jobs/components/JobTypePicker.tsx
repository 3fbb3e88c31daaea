import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {TypePicker} from '@/Component/fields/TypePicker'

export type JobType = 'quoted' | 'order'

/** Switches between the quoted jobs and the orders. */
export const JobTypePicker = ({selected, onPress}: {selected: JobType; onPress: (type: JobType) => void}) => (
  <View style={styles.picker}>
    <TypePicker items={items} selectedValue={selected} onPress={onPress} />
  </View>
)

const items: {value: JobType; label: React.ReactElement}[] = [
  {value: 'quoted', label: <FormattedMessage id="jobListViewScreen.jobTypeQuote" defaultMessage="報價項目" />},
  {value: 'order', label: <FormattedMessage id="jobListViewScreen.jobTypeOrder" defaultMessage="訂單" />},
]

const styles = StyleSheet.create({picker: {marginHorizontal: 16, marginTop: 4, marginBottom: 8}})
