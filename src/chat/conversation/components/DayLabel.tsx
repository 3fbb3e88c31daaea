import {useIntl} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import {isThisYear} from '@/Component/dateUtils'
import {formatDate} from '@/Component/format'
import {typography} from '@/Component/tokens'

/** Above the first message of a day. */
export function DayLabel({date}: {date: Date | undefined}) {
  const {locale} = useIntl()
  return date && <Text style={styles.day}>{formatDate(date, null, locale, false, false, true, false, isThisYear(date))}</Text>
}

const styles = StyleSheet.create({
  day: {...typography.Tiny, alignSelf: 'center', maxWidth: '80%', textAlign: 'center', marginTop: 8, marginBottom: 16},
})
