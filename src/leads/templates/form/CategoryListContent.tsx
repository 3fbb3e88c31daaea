import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import type {TemplateCategoryTree} from '../categoryTree'
import {CategoryListProvider} from './CategoryListContext'
import {SubverticalItem} from './CategoryRows'
import {initialBranchOf} from './initialBranch'

interface CategoryListContentProps {
  templateCategories: TemplateCategoryTree
  initialCategories: readonly string[]
  onSave: (categories: string[]) => void
}

/** The category tree with its checkboxes. The form gets the selection only when it is confirmed. */
export function CategoryListContent({templateCategories, initialCategories, onSave}: CategoryListContentProps) {
  const [selected, setSelected] = useState(initialCategories)
  const [initialBranch] = useState(() => initialBranchOf(templateCategories, initialCategories[0]))
  return (
    <CategoryListProvider selected={selected} onChange={setSelected}>
      <ScrollView style={styles.tree}>
        {Object.entries(templateCategories).map(([code, subvertical]) => (
          <SubverticalItem
            key={code}
            subvertical={subvertical}
            isOpenAtStart={code === initialBranch?.subvertical}
            openOccupation={initialBranch?.occupation}
          />
        ))}
      </ScrollView>
      <FooterButtonWrapper style={styles.buttons}>
        <Button
          color="grey"
          disabled={selected.length === 0}
          containerStyle={styles.button}
          label={<FormattedMessage id="quoteTemplate.categorySection.clearAll" defaultMessage="清除全部" />}
          onPress={() => setSelected([])}
        />
        <Button
          color="appColor"
          containerStyle={styles.button}
          label={<FormattedMessage id="quoteTemplate.categorySection.confirm" defaultMessage="確定" />}
          onPress={() => onSave([...selected])}
        />
      </FooterButtonWrapper>
    </CategoryListProvider>
  )
}

const styles = StyleSheet.create({
  tree: {flexGrow: 0, flexShrink: 1},
  buttons: {flexDirection: 'row', columnGap: 8},
  button: {flex: 1},
})
