import {StyleSheet, View} from 'react-native'
import {useStableCallback} from '../hooks'
import {type DateRecord, Day, type DayMarking, daySize} from './Day'
import {firstDayOf, lengthOf, weekdayOf} from './dates'

interface MonthProps {
  month: number
  marked: Record<string, DayMarking>
  today: string
  onPick: (date: DateRecord) => void
}

export function Month({month, marked, today, onPick}: MonthProps) {
  const firstDay = firstDayOf(month)
  // A `Day` does not re-render for a new `onPress`, so the one it has must always run the newest handler.
  const press = useStableCallback(onPick)
  return (
    <View style={styles.month}>
      {Array.from({length: lengthOf(month)}, (_, i) => {
        const dateString = firstDay.slice(0, 8) + String(i + 1).padStart(2, '0')
        return (
          <View key={dateString} style={[styles.day, i === 0 && {marginLeft: weekdayOf(firstDay) * daySize}]}>
            <Day
              date={{dateString, day: i + 1}}
              state={dateString === today ? 'today' : ''}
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
