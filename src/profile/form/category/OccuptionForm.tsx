import {StyleSheet, View} from 'react-native'
import {RadioButton} from '@/Component/fields/RadioButton'
import {Divider} from '@/Component/lists/Divider'
import type {Occupation} from '@/intl'
import {FoldingGroup} from '../FoldingGroup'
import {checkCategoryInOccupations} from './subverticals'

interface OccuptionFormProps {
  occupations: readonly Occupation[]
  /** Picked and not yet confirmed. */
  selectedCategory: string
  /** The category that the form holds. */
  formSelectedCategory: string
  onCategorySelect: (code: string) => void
}

/** The categories of a sub-vertical, by occupation. One can be picked. */
export function OccuptionForm({occupations, ...choice}: OccuptionFormProps) {
  return (
    <View role="radiogroup">
      {occupations.map(occuption => (
        <OccuptionView key={occuption.occupation} occuption={occuption} {...choice} />
      ))}
    </View>
  )
}

const MANY_CATEGORIES = 10

interface OccuptionViewProps extends Omit<OccuptionFormProps, 'occupations'> {
  occuption: Occupation
}

function OccuptionView({occuption, selectedCategory, formSelectedCategory, onCategorySelect}: OccuptionViewProps) {
  const categories = Object.entries(occuption.categories)
  return (
    <View>
      <FoldingGroup
        label={occuption.label}
        startsOpen={checkCategoryInOccupations([occuption], formSelectedCategory)}
        duration={categories.length > MANY_CATEGORIES ? 350 : 200}
        headerStyle={styles.header}
      >
        <View style={styles.categories}>
          {categories.map(([code, label]) => (
            <RadioButton
              key={code}
              label={label}
              value={code}
              selected={code === selectedCategory}
              onPress={onCategorySelect}
            />
          ))}
        </View>
      </FoldingGroup>
      <Divider style={styles.divider} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {paddingTop: 16, paddingRight: 16},
  categories: {paddingTop: 10, rowGap: 8},
  divider: {marginTop: 16},
})
