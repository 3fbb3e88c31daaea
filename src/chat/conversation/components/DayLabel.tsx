import {useIntl} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import {isThisYear} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {typography} from '@/Component/tokens'

/** The date above the first message of a day. */
export function DayLabel({date}: {date: Date | undefined}) {
  const {locale} = useIntl()
  if (!date) return null
  const patterns = locale.startsWith('zh') ? chinesePatterns : englishPatterns
  return <Text style={styles.day}>{formatDate(date, isThisYear(date) ? patterns.thisYear : patterns.otherYear)}</Text>
}

const chinesePatterns = {thisYear: 'M月d日', otherYear: 'yyyy年M月d日'}
const englishPatterns = {thisYear: 'dd MMM', otherYear: 'dd MMM yyyy'}

const styles = StyleSheet.create({
  day: {...typography.Tiny, alignSelf: 'center', maxWidth: '80%', textAlign: 'center', marginTop: 8, marginBottom: 16},
})
