import {useEffect, useRef, useState} from 'react'
import {ScrollView, StyleSheet, Text} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {useTextOf} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {useFormValue} from '@/Component/fields/formFields'
import {UpSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {OwnText} from '@/Component/texts/OwnText'
import {colorTokens, inputStyles, typography} from '@/Component/tokens'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector} from '@/core'
import {areDistrictsCurrent, fetchDistrict, getLocaleDisplay} from '@/intl'
import {keyboard} from '@/platform/keyboard'
import {handleDistrictLookup, UNSORTED} from '../../formValues'
import type {DistrictFormValue} from '../../formValues'
import {AnimatedKeyboardCollapseWrapper} from '../bars/AnimatedKeyboardCollapseWrapper'
import {Footer} from '../bars/Footer'
import {countTotalDistricts, mapSavedDistrictLabels, mapSavedDistrictValues} from './districtValues'
import {DistrictForm} from './DistrictForm'
import type {SelectMethod} from './RegionItem'

interface DistrictSelectProps {
  fieldName: 'districts' | 'serviceDistricts'
  selectMethod: SelectMethod
  /** What the districts are for. */
  label: Displayable
}

const MAX_NAMES = 3

/** Shows the chosen districts and opens a sheet to choose them. Closing it without "confirm" discards the changes. */
export function DistrictSelect({fieldName, selectMethod, label}: DistrictSelectProps) {
  const textOf = useTextOf()
  const form = useForm()
  const dispatch = useAppDispatch()
  const regions = useAppSelector(state => state.intl.regions)
  const isFetching = useAppSelector(state => state.intl.isFetchingDistrict)
  const error = useAppSelector(state => state.intl.error)
  const isMissing = Object.keys(regions).length === 0
  const areCurrent = useAppSelector(areDistrictsCurrent)
  const isChinese = useAppSelector(getLocaleDisplay).includes('zh')
  const value = useFormValue<DistrictFormValue>(fieldName) || undefined
  const [isOpen, setIsOpen] = useState(false)
  const valueAtOpening = useRef(value)

  const names =
    countTotalDistricts(value, regions) > 0 ? mapSavedDistrictLabels(regions, mapSavedDistrictValues(value)) : []
  const summary = names.slice(0, MAX_NAMES).join(isChinese ? '，' : ', ') + (names.length > MAX_NAMES ? '...' : '')

  const unsorted = value?.[UNSORTED]
  useEffect(() => {
    if (unsorted && !isMissing) form.change(fieldName, handleDistrictLookup(unsorted, regions))
  }, [unsorted, isMissing, form, fieldName, regions])
  const placeholder = unsorted ? (isFetching ? loading : notLoaded) : chooseDistrict

  const fetchRegions = () => void dispatch(fetchDistrict())
  const open = () => {
    keyboard.dismiss()
    // The regions may have failed to load when the app started, or in the new language after a change.
    if (isMissing || !areCurrent) fetchRegions()
    valueAtOpening.current = value
    setIsOpen(true)
  }
  const discard = () => {
    form.change(fieldName, valueAtOpening.current)
    setIsOpen(false)
  }
  return (
    <>
      <Touchable
        onPress={open}
        aria-label={`${textOf(label)} ${summary || textOf(placeholder)}`}
        style={[inputStyles.optionItemContainer, styles.box]}
      >
        <Text numberOfLines={1} style={[styles.summary, !summary && styles.placeholder]}>
          {summary || placeholder}
        </Text>
        <UpSVGIcon width={20} height={20} color={colorTokens.black} style={styles.down} />
      </Touchable>
      <SheetBottom
        visible={isOpen}
        fullHeight
        hasTextInput
        label={label}
        onClosedPress={discard}
        onBackdropPress={discard}
      >
        <ScrollView style={styles.scroll} contentContainerStyle={styles.districts} keyboardShouldPersistTaps="handled">
          {isMissing &&
            (isFetching ? (
              <EllipsisLoading position="inlineCenter" />
            ) : (
              <TryAgain error={error} onPress={fetchRegions} />
            ))}
          {!isMissing && !unsorted && (
            <DistrictForm districts={regions} fieldName={fieldName} selectMethod={selectMethod} showSearchInput />
          )}
        </ScrollView>
        <AnimatedKeyboardCollapseWrapper>
          <Footer
            leftButton={
              <Button
                variant="outlined"
                color="grey"
                disabled={isMissing}
                onPress={() => form.change(fieldName, undefined)}
                label={<FormattedMessage id="viewComponent.profile.clearAll" defaultMessage="清除全部" />}
              />
            }
            rightButton={
              <Button
                color="appColor"
                onPress={() => setIsOpen(false)}
                label={<FormattedMessage id="viewComponent.profile.confirm" defaultMessage="確定" />}
              />
            }
          />
        </AnimatedKeyboardCollapseWrapper>
      </SheetBottom>
    </>
  )
}

const chooseDistrict = (
  <FormattedMessage id="profile.basicInfo.storeAddressDropdownPlaceholder" defaultMessage="請選擇地區" />
)
const loading = (
  <OwnText id="profile.districtForm.loading" defaultMessage="正在載入地區⋯" english="Loading districts…" />
)
const notLoaded = (
  <OwnText
    id="profile.districtForm.notLoaded"
    defaultMessage="未能載入地區，按此重試"
    english="Not loaded. Press to try again"
  />
)

const styles = StyleSheet.create({
  box: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  summary: {...typography.BodyRegular, flex: 1},
  placeholder: {color: colorTokens.grey},
  down: {transform: [{rotate: '180deg'}]},
  scroll: {flex: 1},
  districts: {paddingBottom: 16},
})
