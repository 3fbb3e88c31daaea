import {useIntl} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import {isThisYear} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {typography} from '@/Component/tokens'

/** The date above the first message of a day. */
export function DayLabel({date}: {date: Date | undefined}) {
  const {locale} = useIntl()
  if (!date) return null
  const noYear = isThisYear(date)
  // Without a pattern, `formatDate` would put the month first.
  const english = noYear ? 'dd MMM' : 'dd MMM yyyy'
  return (
    <Text style={styles.day}>
      {formatDate(date, locale.startsWith('zh') ? null : english, locale, false, false, true, false, noYear)}
    </Text>
  )
}

const styles = StyleSheet.create({
  day: {...typography.Tiny, alignSelf: 'center', maxWidth: '80%', textAlign: 'center', marginTop: 8, marginBottom: 16},
})
