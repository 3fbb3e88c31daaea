import {StyleSheet, View} from 'react-native'
import {useSteady} from '../hooks'
import {type DateRecord, Day, type DayMarking, daySize} from './Day'
import {firstDayOf, lengthOf, weekdayOf} from './dates'

interface MonthProps {
  month: number
  marked: Record<string, DayMarking>
  today: string
  onPick: (date: DateRecord) => void
}

export function Month({month, marked, today: thisDay, onPick}: MonthProps) {
  const firstDay = firstDayOf(month)
  // Cells keep their press action while they are not drawn again, so it must find the newest one.
  const press = useSteady(onPick)
  return (
    <View style={styles.month}>
      {Array.from({length: lengthOf(month)}, (_, i) => {
        const dateString = firstDay.slice(0, 8) + String(i + 1).padStart(2, '0')
        return (
          <View key={dateString} style={[styles.day, i === 0 && {marginLeft: weekdayOf(firstDay) * daySize}]}>
            <Day
              date={{dateString, day: i + 1}}
              state={dateString === thisDay ? 'today' : ''}
              marking={marked[dateString]}
              onPress={press}
            />
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  month: {flexDirection: 'row', flexWrap: 'wrap'},
  day: {paddingTop: 2},
})
