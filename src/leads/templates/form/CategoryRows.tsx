import {memo, useState} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text} from 'react-native'
import {Divider} from '@/Component/lists/Divider'
import {DownSVGIcon, UpSVGIcon} from '@/Component/icons'
import {Collapsible} from '@/Component/layout/Collapsible'
import {CheckboxMark} from '@/Component/fields/SimpleCheckbox'
import {colorTokens, typography} from '@/Component/tokens'
import {Touchable} from '@/Component/buttons/Touchable'
import type {ProfileCategory, TemplateOccupation, TemplateSubvertical} from '../categoryTree'
import {useCategoryList} from './CategoryListContext'

const OPEN_MS = 150

interface SubverticalItemProps {
  subvertical: TemplateSubvertical
  isOpenAtStart: boolean
  /** Code of the occupation that is expanded at the start. */
  openOccupation?: string
}

export const SubverticalItem = memo(function SubverticalItem(props: SubverticalItemProps) {
  const {subvertical, isOpenAtStart, openOccupation} = props
  return (
    <>
      <Branch label={subvertical.label} isOpenAtStart={isOpenAtStart} depth={0}>
        {Object.entries(subvertical.occupations).map(([code, occupation]) => (
          <OccupationItem key={code} occupation={occupation} isOpenAtStart={code === openOccupation} />
        ))}
      </Branch>
      <Divider />
    </>
  )
})

interface OccupationItemProps {
  occupation: TemplateOccupation
  isOpenAtStart: boolean
}

const OccupationItem = memo(function OccupationItem({occupation, isOpenAtStart}: OccupationItemProps) {
  return (
    <Branch label={occupation.label} isOpenAtStart={isOpenAtStart} depth={1}>
      {occupation.categories.map(category => (
        <CategoryItem key={category.categoryId} {...category} />
      ))}
    </Branch>
  )
})

interface BranchProps {
  label: string
  isOpenAtStart: boolean
  depth: number
  children: ReactNode
}

/** A row that shows and hides what is below it. */
function Branch({label, isOpenAtStart, depth, children}: BranchProps) {
  const [isOpen, setIsOpen] = useState(isOpenAtStart)
  const Arrow = isOpen ? UpSVGIcon : DownSVGIcon
  return (
    <>
      <Touchable aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={[styles.row, indent(depth)]}>
        <Text style={[styles.label, depth === 0 && typography.BodyTitle]}>{label}</Text>
        <Arrow width={16} height={16} color={colorTokens.grey} />
      </Touchable>
      <Collapsible isOpen={isOpen} duration={OPEN_MS}>
        {children}
      </Collapsible>
    </>
  )
}

const CategoryItem = memo(function CategoryItem({categoryId, categoryLabel}: ProfileCategory) {
  const {selected, toggle} = useCategoryList()
  const isChosen = selected.includes(categoryId)
  return (
    <Touchable
      role="checkbox"
      aria-checked={isChosen}
      aria-label={categoryLabel}
      onPress={() => toggle(categoryId)}
      style={[styles.row, indent(2)]}
    >
      <Text style={styles.label}>{categoryLabel}</Text>
      <CheckboxMark checked={isChosen} />
    </Touchable>
  )
})

const indent = (depth: number) => ({paddingLeft: 16 + depth * 16})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 16,
    minHeight: 48,
    paddingRight: 16,
    paddingVertical: 12,
  },
  label: {...typography.BodyRegular, flex: 1},
})
