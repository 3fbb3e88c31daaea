import {memo, useMemo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {defineMessages, FormattedMessage, useIntl} from 'react-intl'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {DayOpenTimes} from '@/profile'
import {dedivevEvuDetailMessages} from '../texts'
import {SectionHeader} from './SectionHeader'

const SLOTS = [
  {code: '0709', label: '7:00 - 9:00'},
  {code: '0912', label: '9:00 - 12:00'},
  {code: '1215', label: '12:00 - 15:00'},
  {code: '1518', label: '15:00 - 18:00'},
  {code: '1821', label: '18:00 - 21:00'},
  {code: '2123', label: '21:00 - 23:00'},
]

const weekdays = Object.values(
  defineMessages({
    sunday: {id: 'tutorProfile.sunday', defaultMessage: '日'},
    monday: {id: 'tutorProfile.monday', defaultMessage: '一'},
    tuesday: {id: 'tutorProfile.tuesday', defaultMessage: '二'},
    wednesday: {id: 'tutorProfile.wednesday', defaultMessage: '三'},
    thursday: {id: 'tutorProfile.thursday', defaultMessage: '四'},
    friday: {id: 'tutorProfile.friday', defaultMessage: '五'},
    saturday: {id: 'tutorProfile.saturday', defaultMessage: '六'},
  }),
)

/** One row for each time slot, with the days from Sunday on. Unknown slots and days are skipped. */
const weekGrid = (openTimes: (DayOpenTimes | null)[]): boolean[][] =>
  SLOTS.map(({code}) =>
    weekdays.map((_, column) =>
      openTimes.some(
        day =>
          // The back end counts from Monday, 1, to Sunday, 7.
          day?.dayOfWeek === (column || 7) && Array.isArray(day.openTimes) && day.openTimes.some(open => open === code),
      ),
    ),
  )

/** Older profiles may have a string here, which the grid cannot show. */
export const hasOpenSlot = (openTimes: unknown): openTimes is DayOpenTimes[] =>
  Array.isArray(openTimes) &&
  weekGrid(openTimes as DayOpenTimes[])
    .flat()
    .includes(true)

/** The time slots of the week in which the pro works. */
export const TimeTable = memo(function TimeTable({openTimes}: {openTimes: DayOpenTimes[]}) {
  const {formatMessage} = useIntl()
  const grid = useMemo(() => weekGrid(openTimes), [openTimes])
  return (
    <View style={styles.section}>
      <SectionHeader title={<FormattedMessage {...dedivevEvuDetailMessages.timetableHeader} />} />
      <View style={styles.row}>
        <View style={styles.label} />
        {weekdays.map(message => (
          <Text key={message.id} style={styles.weekday}>
            <FormattedMessage {...message} />
          </Text>
        ))}
      </View>
      {SLOTS.map(({code, label}, row) => (
        <View
          key={code}
          accessible
          role="img"
          aria-label={[
            label,
            ...weekdays.filter((_, column) => grid[row]?.[column]).map(day => formatMessage(day)),
          ].join(' ')}
          style={[styles.row, styles.slot]}
        >
          <Text style={styles.label}>{label}</Text>
          {grid[row]?.map((isOpen, column) => (
            <DayBlock key={column} active={isOpen} />
          ))}
        </View>
      ))}
    </View>
  )
})

const dayBlockSize = (WIDTH * 24) / 375
/** Room for the longest row label on one line, even on small phones. */
const LABEL_WIDTH = 92
const dayMargin = Math.min(6, (WIDTH - 32 - LABEL_WIDTH - 7 * dayBlockSize) / 14)

const DayBlock = ({active}: {active: boolean}) => <View style={[styles.day, active && styles.active]} />

const styles = StyleSheet.create({
  section: {padding: 16},
  row: {flexDirection: 'row', alignItems: 'center'},
  slot: {marginTop: 8},
  label: {...typography.SmallLight, flex: 1},
  weekday: {
    ...typography.Tiny,
    color: colorTokens.grey,
    textAlign: 'center',
    width: dayBlockSize,
    marginHorizontal: dayMargin,
  },
  day: {
    width: dayBlockSize,
    height: dayBlockSize,
    borderRadius: dayBlockSize / 2,
    marginHorizontal: dayMargin,
    backgroundColor: colorTokens.grey5,
  },
  active: {backgroundColor: colorTokens.vakoGreen},
})
