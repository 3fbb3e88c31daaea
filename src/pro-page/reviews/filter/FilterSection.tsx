import {useRef, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {FilterTab} from '@/Component/bars/FilterTab'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {RightSVGIcon} from '@/Component/icons'
import {OwnText} from '@/Component/texts/OwnText'
import {colorTokens, WIDTH} from '@/Component/tokens'
import {reviewMessages} from '../texts'
import {ReviewFilterFormModal} from './ReviewFilterFormModal'
import {ALL, toggleTag} from './reviewFilter'
import type {ReviewFilter, ReviewFilterOptions} from './reviewFilter'

export interface FilterControlProps {
  filter: ReviewFilter
  options: ReviewFilterOptions
  submitFilter: (filter: ReviewFilter) => void
}

/** The filter as a row of tags. The one for categories opens a sheet, the others apply at once. */
export function FilterSection({filter, options, submitFilter}: FilterControlProps) {
  const {formatMessage} = useIntl()
  const [isOpen, setIsOpen] = useState(false)
  const categories = options.categories?.length
    ? [{label: formatMessage(reviewMessages.allCategories), value: ALL}, ...options.categories]
    : []
  const chosen = filter.categories ?? []
  const label = categories.find(({value}) => value === chosen[0])?.label
  return (
    <ScrollableRow>
      {categories.length > 0 && (
        <FilterTab
          fitContent
          showDownArrow
          selected={chosen.length > 0}
          label={label ? label + (chosen.length > 1 ? '...' : '') : <OwnText {...reviewMessages.categories} />}
          onPress={() => setIsOpen(true)}
        />
      )}
      {(['reviewImages', 'reviewRanges'] as const).flatMap(name =>
        (options[name] ?? []).map(item => (
          <FilterTab
            key={`${name}-${item.value}`}
            fitContent
            selected={filter[name]?.includes(item.value)}
            label={item.label}
            onPress={() => submitFilter(toggleTag(filter, name, item.value))}
          />
        )),
      )}
      <ReviewFilterFormModal
        visible={isOpen}
        section="categories"
        filter={{...options, categories}}
        selectedFilter={filter}
        onClose={() => setIsOpen(false)}
        submitFilter={next => {
          setIsOpen(false)
          submitFilter(next)
        }}
      />
    </ScrollableRow>
  )
}

/** Has an arrow that scrolls to the tags that do not fit. */
function ScrollableRow({children}: {children: React.ReactNode}) {
  const commonLabel = useCommonLabel()
  const row = useRef<ScrollView>(null)
  const width = useRef(0)
  const [hasMore, setHasMore] = useState(false)
  return (
    <View>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onContentSizeChange={contentWidth => {
          width.current = contentWidth
          setHasMore(contentWidth > WIDTH)
        }}
        onScroll={({nativeEvent: {contentOffset, layoutMeasurement}}) =>
          setHasMore(Math.round(contentOffset.x + layoutMeasurement.width) < Math.round(width.current))
        }
        contentContainerStyle={styles.row}
      >
        {children}
      </ScrollView>
      {hasMore && (
        <Touchable
          aria-label={commonLabel('moreFilters')}
          testID="merchantFilter_filterTab_scrollBtn"
          onPress={() => row.current?.scrollToEnd({animated: true})}
          style={styles.more}
        >
          <RightSVGIcon width={18} height={18} />
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {columnGap: 8, paddingHorizontal: 16, paddingBottom: 12},
  more: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: 12,
    justifyContent: 'center',
    paddingHorizontal: 12,
    backgroundColor: colorTokens.white60,
  },
})
