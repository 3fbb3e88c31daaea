import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import type {TemplateCategoryTree} from '../categoryTree'
import {CategoryListProvider} from './CategoryListContext'
import {SubverticalItem} from './CategoryRows'
import {openingOf} from './openBranches'

interface CategoryListContentProps {
  templateCategories: TemplateCategoryTree
  initialCategories: readonly string[]
  onSave: (categories: string[]) => void
}

/** The tree of categories with its ticks. Nothing reaches the form before it is confirmed. */
export function CategoryListContent({templateCategories, initialCategories, onSave}: CategoryListContentProps) {
  const [selected, setSelected] = useState(initialCategories)
  const [opening] = useState(() => openingOf(templateCategories, initialCategories[0]))
  return (
    <CategoryListProvider selected={selected} onChange={setSelected}>
      <ScrollView style={styles.tree}>
        {Object.entries(templateCategories).map(([code, subvertical]) => (
          <SubverticalItem
            key={code}
            subvertical={subvertical}
            isOpenAtStart={code === opening?.subvertical}
            openOccupation={opening?.occupation}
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
