import {useMemo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {DownSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {appColors, inputStyles, typography} from '@/Component/tokens'
import {Touchable} from '@/Component/buttons/Touchable'
import {useFormField} from '@/Component/fields/formFields'
import {useAppSelector} from '@/core'
import type {TemplateCategoryTree} from '../categoryTree'
import {CategoryListContent} from './CategoryListContent'

const title = {id: 'quoteTemplate.categorySection.serviceCategory', defaultMessage: '服務類別'}
const placeholder = {id: 'quoteTemplate.categorySection.serviceCategoryPlaceholder', defaultMessage: '選擇服務'}

/** The services that a template is meant for. */
export function CategorySection({templateCategories}: {templateCategories: TemplateCategoryTree}) {
  const {formatMessage} = useIntl()
  const isChinese = useAppSelector(state => state.intl.localeDisplay.includes('zh'))
  const {input} = useFormField<string[]>('categories')
  const chosen = Array.isArray(input.value) ? input.value : []
  const [isOpen, setIsOpen] = useState(false)

  const labels = useMemo(() => labelsOf(templateCategories), [templateCategories])
  const shown = chosen.map(code => labels.get(code) ?? code).join(isChinese ? '，' : ', ') || formatMessage(placeholder)

  const close = () => setIsOpen(false)
  const save = (categories: string[]) => {
    input.onChange(categories)
    close()
  }
  return (
    <View>
      <Text style={inputStyles.label}>
        <FormattedMessage {...title} />
      </Text>
      <Touchable
        aria-expanded={isOpen}
        aria-label={`${formatMessage(title)} ${shown}`}
        onPress={() => setIsOpen(true)}
        style={[inputStyles.optionItemContainer, styles.field]}
      >
        <Text numberOfLines={1} style={styles.shown}>
          {shown}
        </Text>
        <DownSVGIcon width={20} height={20} color={appColors.main} />
      </Touchable>
      <SheetBottom
        visible={isOpen}
        label={<FormattedMessage {...title} />}
        onClosedPress={close}
        onBackdropPress={close}
      >
        <CategoryListContent templateCategories={templateCategories} initialCategories={chosen} onSave={save} />
      </SheetBottom>
    </View>
  )
}

const labelsOf = (tree: TemplateCategoryTree) =>
  new Map(
    Object.values(tree)
      .flatMap(({occupations}) => Object.values(occupations))
      .flatMap(({categories}) => categories)
      .map(({categoryId, categoryLabel}) => [categoryId, categoryLabel]),
  )

const styles = StyleSheet.create({
  field: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  shown: {...typography.BodyRegular, flex: 1},
})
