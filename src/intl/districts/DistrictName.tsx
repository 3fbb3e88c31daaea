import {type StyleProp, Text, type TextProps, type TextStyle} from 'react-native'
import {useSelector} from 'react-redux'
import {getLocale} from '../slice'
import type {LocaleId} from '../types'
import {getDistrictById} from './getDistrictById'

interface DistrictNameProps {
  /** Names from the back end, or ids whose names the app looks up. */
  districtValue?: readonly string[] | readonly number[] | string | number | null
  ellipsizeMode?: TextProps['ellipsizeMode']
  textStyles?: StyleProp<TextStyle>
}

/** The district names as a string, for use in a longer text. */
export function districtText(value: DistrictNameProps['districtValue'], locale: LocaleId): string {
  if (!value) return ''
  if (typeof value === 'string') return value
  if (typeof value === 'number') return getDistrictById(locale, value)
  const [first] = value
  if (!first) return ''
  return typeof first === 'string' ? value.join(' / ') : getDistrictById(locale, value as readonly number[])
}

export function DistrictName({districtValue, ellipsizeMode = 'tail', textStyles}: DistrictNameProps) {
  const locale = useSelector(getLocale)
  if (!districtValue) return <Text />
  return (
    <Text selectable ellipsizeMode={ellipsizeMode} style={textStyles}>
      {districtText(districtValue, locale)}
    </Text>
  )
}
