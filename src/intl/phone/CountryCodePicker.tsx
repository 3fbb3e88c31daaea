import {useEffect, useMemo} from 'react'
import {FormattedMessage} from 'react-intl'
import {useAppDispatch, useAppSelector} from '@/core'
import {fetchCountryList} from '../actions'
import {Dropdown} from '@/Component/fields/Dropdown'

interface CountryCodePickerProps {
  input: {value?: string; onChange: (countryCode: string) => void}
  disabled?: boolean
  /** Region codes; without them every region is offered. */
  countryRestriction?: readonly string[]
  showErrorStyle?: boolean
  testID?: string
  arrowIconColor?: string
}

/** Selects a dialling prefix. The first one is selected automatically once the regions have loaded. */
export function CountryCodePicker(props: CountryCodePickerProps) {
  const {
    input: {value, onChange},
    countryRestriction,
    testID = 'countryCode',
  } = props
  const dispatch = useAppDispatch()
  const countries = useAppSelector(state => state.intl.countryList)
  const isEmpty = countries.length === 0
  const options = useMemo(
    () =>
      countries
        .filter(({country}) => !countryRestriction || countryRestriction.includes(country))
        .map(({countryCode}) => ({label: countryCode, value: countryCode})),
    [countries, countryRestriction],
  )
  const first = options[0]?.value

  useEffect(() => {
    if (isEmpty) dispatch(fetchCountryList())
  }, [dispatch, isEmpty])

  useEffect(() => {
    if (!value && first) onChange(first)
  }, [value, first, onChange])

  return (
    <Dropdown
      arrowIconColor={props.arrowIconColor}
      disabled={props.disabled}
      error={props.showErrorStyle ? {hideMessage: true} : undefined}
      onChange={onChange}
      optionListTitle={<FormattedMessage defaultMessage="區號" id="common.intlPhoneInput.countryCode.label" />}
      options={options}
      selectedValue={value}
      testID={testID}
    />
  )
}
