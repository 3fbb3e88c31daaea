import {memo} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {MessageDescriptor} from 'react-intl'
import {FilterTab} from '@/Component/bars/FilterTab'
import {SortSVGIcon, TagSVGIcon} from '@/Component/icons'
import {RadioSheetBottom} from '@/Component/layers/RadioSheetBottom'
import {WIDTH} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {ALL, ALL_STATUSES, NO_CHOICE, SORTS, STATUSES} from './filter'
import type {FilterChoice} from './filter'
import {selectQuoteTags} from './selectors'

interface FilterSectionProps {
  choice: FilterChoice
  /** Called whenever a sheet is confirmed, even if the choice has not changed. */
  onChange: (choice: FilterChoice) => void
}

/** Filters the jobs by status and tag, and sorts them. */
export const FilterSection = memo(function FilterSection({choice, onChange}: FilterSectionProps) {
  const tags = useAppSelector(selectQuoteTags)
  const status = choice.status === '' ? undefined : statusOptions.find(({value}) => value === choice.status)
  const tagOptions =
    tags.length > 0 ? [{value: '', label: textOf(ALL)}, ...tags.map(tag => ({value: tag, label: tag}))] : []
  return (
    <View style={styles.row}>
      <RadioSheetBottom
        header={<FormattedMessage id="jobListViewScreen.quoteFilter.quoteStatus" defaultMessage="報價狀態" />}
        options={statusOptions}
        selectedValue={choice.status}
        onConfirm={value => onChange({...choice, status: value})}
      >
        <FilterTab
          showDownArrow
          containerStyle={styles.wide}
          label={status?.label ?? textOf(ALL_STATUSES)}
          selected={choice.status !== ''}
        />
      </RadioSheetBottom>
      <RadioSheetBottom
        header={sort}
        options={sortOptions}
        selectedValue={choice.sort}
        onConfirm={value => onChange({...choice, sort: value})}
      >
        <FilterTab
          containerStyle={styles.narrow}
          label={sort}
          icon={sortIcon}
          selected={choice.sort !== NO_CHOICE.sort}
        />
      </RadioSheetBottom>
      <RadioSheetBottom
        header={tag}
        options={tagOptions}
        selectedValue={choice.tag}
        onConfirm={value => onChange({...choice, tag: value})}
      >
        <FilterTab
          containerStyle={styles.narrow}
          label={tag}
          icon={tagIcon}
          selected={choice.tag !== ''}
          disabled={tagOptions.length === 0}
        />
      </RadioSheetBottom>
    </View>
  )
})

const textOf = (...parts: MessageDescriptor[]) => (
  <>
    {parts.map((part): ReactNode => (
      <FormattedMessage key={part.id} {...part} />
    ))}
  </>
)
const statusOptions = STATUSES.map(({value, label}) => ({value, label: textOf(...label)}))
const sortOptions = SORTS.map(({value, label}) => ({value, label: textOf(...label)}))
const sort = <FormattedMessage id="jobListViewScreen.sortFilter.sortTitle" defaultMessage="排序" />
const tag = <FormattedMessage id="jobListViewScreen.tagFilter.tagTitle" defaultMessage="標籤" />
const sortIcon = <SortSVGIcon />
const tagIcon = <TagSVGIcon />

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16, paddingVertical: 12},
  // Just wide enough for every label on the smallest phone.
  wide: {width: WIDTH * 0.42, paddingRight: 10},
  narrow: {width: WIDTH * 0.22, paddingLeft: 10, paddingRight: 6},
})
