import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useFormField} from '@/Component/fields/formFields'
import type {Validator} from '@/Component/fields/validators'
import {IdeaSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, inputStyles, typography, WIDTH} from '@/Component/tokens'
import type {BookingDay} from './requests'
import {OwnText} from '../ownTexts'

interface FormTimeSelectionProps {
  slots: NonNullable<BookingDay['times']>
  selectedDate: string
}

const chooseTime = <OwnText id="store.storeDetail.bookingSection.bookingCard.bookingForm.requiredField" />
const required: Validator = value => (value ? undefined : chooseTime)

/** The time slots of the chosen day. */
export function FormTimeSelection({slots, selectedDate}: FormTimeSelectionProps) {
  const {input, meta} = useFormField('time', {validate: required})
  const error = meta.touched ? (meta.error as typeof chooseTime | undefined) : undefined
  if (!selectedDate || slots.length === 0) {
    return (
      <View style={styles.empty}>
        <IdeaSVGIcon width={48} height={48} color={colorTokens.grey} />
        <Text style={styles.emptyText}>
          {selectedDate ? (
            <OwnText id="store.storeDetail.bookingSection.bookingCard.bookingForm.noSchedule" />
          ) : (
            <OwnText id="store.storeDetail.bookingSection.bookingCard.bookingForm.chooseDate" />
          )}
        </Text>
      </View>
    )
  }
  return (
    <>
      {error && (
        <Text role="alert" style={[inputStyles.errorText, styles.error]}>
          {error}
        </Text>
      )}
      <ScrollView style={styles.scroll} contentContainerStyle={styles.grid}>
        {slots.map(({startTime, available}, index) => {
          const isSelected = input.value === startTime
          return (
            <Touchable
              key={startTime}
              aria-pressed={isSelected}
              aria-selected={isSelected}
              disabled={!available}
              onPress={() => input.onChange(startTime)}
              testID={`timelist_option_${index}`}
              style={[styles.slot, isSelected && styles.selected]}
            >
              <Text style={[typography.BodyRegular, isSelected && styles.selectedText, !available && styles.full]}>
                {startTime}
              </Text>
            </Touchable>
          )
        })}
      </ScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  empty: {minHeight: 200, alignItems: 'center', justifyContent: 'center', rowGap: 12, paddingHorizontal: 16},
  emptyText: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
  error: {marginHorizontal: 16, marginBottom: 8},
  scroll: {flex: 1},
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 16, paddingBottom: 16},
  slot: {
    width: (WIDTH - 32 - 24) / 4,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 22,
  },
  selected: {backgroundColor: appColors[5], borderColor: appColors.main},
  selectedText: {color: appColors[15]},
  full: {color: colorTokens.grey20, textDecorationLine: 'line-through'},
})
