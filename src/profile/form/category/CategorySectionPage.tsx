import {ScrollView, StyleSheet} from 'react-native'
import {useFormField} from '@/Component/fields/formFields'
import {dimensions} from '@/Component/tokens'
import {CategorySelection} from './CategorySelection'

/** The wizard's first page, where the pro chooses a category. */
export function CategorySectionPage() {
  const {input} = useFormField('categories')
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <CategorySelection input={input} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1},
  content: {paddingTop: 24, paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
})
