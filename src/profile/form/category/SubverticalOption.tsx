import {memo, useState} from 'react'
import {ScrollView, StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {appColors, colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {Subvertical} from '@/intl'
import {Footer} from '../bars/Footer'
import {OccuptionForm} from './OccuptionForm'
import {checkCategoryInOccupations} from './subverticals'

interface SubverticalOptionProps {
  subvertical: Subvertical
  /** The category that the form holds. */
  formSelectedCategory: string
  /** Picked and not yet confirmed. */
  selectedCategory: string
  onCategorySelect: (code: string) => void
  onConfirm: () => void
  onCancel: () => void
}

/** A button for one sub-vertical. It opens a sheet with the categories. */
export const SubverticalOption = memo(function SubverticalOption(props: SubverticalOptionProps) {
  const {
    subvertical: {label, occupations},
    formSelectedCategory,
    selectedCategory,
    onCategorySelect,
  } = props
  const [isOpen, setIsOpen] = useState(false)
  const isChosen = checkCategoryInOccupations(occupations, formSelectedCategory)
  const closeWith = (callback: () => void) => () => {
    setIsOpen(false)
    callback()
  }
  const cancel = closeWith(props.onCancel)
  return (
    <>
      <Touchable
        aria-pressed={isChosen}
        onPress={() => setIsOpen(true)}
        style={[styles.pill, isChosen && styles.chosen]}
      >
        <Text style={styles.label}>{label}</Text>
      </Touchable>
      <SheetBottom visible={isOpen} fullHeight label={label} onClosedPress={cancel} onBackdropPress={cancel}>
        <ScrollView style={styles.fill} contentContainerStyle={styles.categories}>
          <OccuptionForm
            occupations={occupations}
            selectedCategory={selectedCategory}
            formSelectedCategory={formSelectedCategory}
            onCategorySelect={onCategorySelect}
          />
        </ScrollView>
        <Footer
          rightButton={
            <Button
              color="appColor"
              disabled={!checkCategoryInOccupations(occupations, selectedCategory)}
              onPress={closeWith(props.onConfirm)}
              label={<FormattedMessage id="viewComponent.profile.confirm" defaultMessage="確定" />}
            />
          }
        />
      </SheetBottom>
    </>
  )
})

const styles = StyleSheet.create({
  pill: {
    // Two to a row, 8 apart.
    width: Math.floor((WIDTH - 32 - 8) / 2),
    minHeight: 46,
    paddingVertical: 12,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 25,
  },
  chosen: {borderColor: appColors[10], backgroundColor: appColors[5]},
  label: {...typography.BodyRegular, textAlign: 'center'},
  fill: {flex: 1},
  categories: {paddingTop: 8, paddingHorizontal: 16, paddingBottom: 16},
})
