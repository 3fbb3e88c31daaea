import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {navigationService} from '@/core'
import {usePaymentScreen} from '../PaymentScreenContext'
import {dateLine, getAnswerDisplayValue, hasDates} from './answers'
import {InfoItem} from './InfoItem'
import type {BookingQuestion} from './types'

/** What the customer answered when home care was booked. */
export function DBSection() {
  const {
    billDetail: {questions, packageNumber, requestId},
    params,
  } = usePaymentScreen()
  const edit = ({pageNum}: BookingQuestion) =>
    navigationService.navigate({
      routeName: 'DirectBookingForm',
      params: {packageNumber, editPageNum: pageNum, projectId: requestId},
    })
  return questions?.map((question, index) => (
    <InfoItem
      key={index}
      title={question.shortLabel ?? ''}
      showDivider={index < questions.length - 1}
      onEditPress={params.editable && question.questionNumber ? () => edit(question) : undefined}
      testID={`db_edit_${question.questionNumber}`}
    >
      {hasDates(question) ? <DatetimeItems question={question} /> : <RenderAnswer question={question} />}
    </InfoItem>
  ))
}

function DatetimeItems({question}: {question: BookingQuestion}) {
  const locale = useDisplayLocale()
  return question.answers?.map((answer, index) => {
    const {day, weekday, time} = dateLine(answer, locale)
    return (
      <View key={index} style={styles.line}>
        <Text style={styles.day}>{day}</Text>
        <Text style={typography.BodyRegular}>
          ({weekday}) {time}
        </Text>
      </View>
    )
  })
}

function RenderAnswer({question}: {question: BookingQuestion}) {
  const lines = getAnswerDisplayValue(question, useDisplayLocale())
  return lines.map(({text, note}, index) => (
    <View key={index} style={styles.line}>
      {lines.length > 1 && <Text style={styles.number}>{index + 1}.</Text>}
      <View style={styles.answer}>
        <Text style={typography.BodyRegular}>{text}</Text>
        {!!note && <Text style={styles.note}>{note}</Text>}
      </View>
    </View>
  ))
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row'},
  day: {...typography.BodyRegular, width: 80},
  number: {...typography.BodyRegular, width: 23},
  answer: {flex: 1},
  note: {...typography.SmallLight, color: colorTokens.grey50},
})
