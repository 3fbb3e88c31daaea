import {useState} from 'react'
import {StyleSheet, Text} from 'react-native'
import {useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {DownSVGIcon, UpSVGIcon} from '@/Component/icons'
import {OwnText} from '@/Component/texts/OwnText'
import {typography} from '@/Component/tokens'
import {reviewMessages} from '../texts'
import type {FilterControlProps} from './FilterSection'
import {ReviewFilterFormModal} from './ReviewFilterFormModal'

/** The current sort order, such as "Sort: newest first". A press opens the sheet to change it. */
export function SortFilter({filter, options, submitFilter}: FilterControlProps) {
  const {locale} = useIntl()
  const [isOpen, setIsOpen] = useState(false)
  if (!options.sort) return null
  const Arrow = isOpen ? UpSVGIcon : DownSVGIcon
  return (
    <>
      <Touchable aria-expanded={isOpen} hitSlop={12} onPress={() => setIsOpen(true)} style={styles.row}>
        <Text style={typography.SmallLight}>
          <OwnText {...reviewMessages.sort} />
          {locale.startsWith('zh') ? '：' : ': '}
          {options.sort.find(({value}) => value === filter.sort)?.label}
        </Text>
        <Arrow width={20} height={20} />
      </Touchable>
      <ReviewFilterFormModal
        visible={isOpen}
        section="sort"
        filter={options}
        selectedFilter={filter}
        onClose={() => setIsOpen(false)}
        submitFilter={next => {
          setIsOpen(false)
          submitFilter(next)
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
})
