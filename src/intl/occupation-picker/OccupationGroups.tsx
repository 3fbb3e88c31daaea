import {StyleSheet, Text, View} from 'react-native'
import {MinusSVGIcon, TickSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {legacyColors, typographyV1} from '@/Component/tokens'
import type {Occupation} from '../taxonomy/types'

interface OccupationPanelProps extends Occupation {
  onServiceSelect?: (code: string, occupation: string) => void
  isLastChild: boolean
}

/** The categories of an occupation as links, for choosing a single one. */
export function OccupationPanel({label, occupation, categories, onServiceSelect, isLastChild}: OccupationPanelProps) {
  return (
    <View style={[styles.group, isLastChild && styles.lastGroup]}>
      <Text role="heading" style={styles.heading}>
        {label}
      </Text>
      {Object.entries(categories).map(([code, name]) => (
        <Touchable key={code} style={styles.row} onPress={() => onServiceSelect?.(code, occupation)}>
          <Text style={styles.label}>{name}</Text>
        </Touchable>
      ))}
    </View>
  )
}

function CheckBox({checked}: {checked: boolean | 'mixed'}) {
  const Glyph = checked === 'mixed' ? MinusSVGIcon : TickSVGIcon
  return (
    <View style={[styles.box, !!checked && styles.checkedBox]}>
      {checked ? <Glyph width={16} height={16} color={legacyColors.white} /> : null}
    </View>
  )
}

interface OccupationCheckboxGroupProps extends Occupation {
  selectedCategories: readonly string[]
  /** Set where only whole occupations can be chosen. The categories are then not listed. */
  selectedOccupations?: readonly string[]
  onCategoryCheck: (code: string, occupation: string) => void
  addMultiple: (codes: string[], occupation: string) => void
  removeMultiple: (codes: string[], occupation: string) => void
  isLastChild: boolean
}

export function OccupationCheckboxGroup(props: OccupationCheckboxGroupProps) {
  const {label, occupation, categories, selectedCategories, selectedOccupations} = props
  const codes = Object.keys(categories)
  const selected = codes.filter(code => selectedCategories.includes(code))
  // An occupation is not checked just because it shares a category with a chosen one.
  const canBeChecked = !selectedOccupations || selectedOccupations.includes(occupation)
  const isAllChecked = canBeChecked && selected.length === codes.length
  const isChecked = canBeChecked && selected.length > 0
  const checked = isAllChecked || (isChecked && 'mixed')

  return (
    <View style={[styles.group, props.isLastChild && styles.lastGroup]}>
      <Touchable
        role="checkbox"
        aria-checked={checked}
        aria-label={label}
        style={styles.row}
        onPress={() => (isAllChecked ? props.removeMultiple : props.addMultiple)(codes, occupation)}
      >
        <Text style={styles.heading}>{label}</Text>
        <CheckBox checked={checked} />
      </Touchable>
      {!selectedOccupations &&
        Object.entries(categories).map(([code, name]) => (
          <Touchable
            key={code}
            role="checkbox"
            aria-checked={selected.includes(code)}
            aria-label={name}
            style={styles.row}
            onPress={() => props.onCategoryCheck(code, occupation)}
          >
            <Text style={styles.label}>{name}</Text>
            <CheckBox checked={selected.includes(code)} />
          </Touchable>
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  group: {padding: 16, borderBottomWidth: 1, borderColor: legacyColors.greyBorder},
  lastGroup: {borderBottomWidth: 0},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44},
  heading: {...typographyV1.Headline4, flexShrink: 1},
  label: {...typographyV1.Body2, flexShrink: 1},
  box: {
    width: 20,
    height: 20,
    borderWidth: 2,
    borderColor: legacyColors.greyBorder,
    alignItems: 'center',
    justifyContent: 'center',
  },
  checkedBox: {backgroundColor: legacyColors.topaz, borderColor: legacyColors.topaz},
})
