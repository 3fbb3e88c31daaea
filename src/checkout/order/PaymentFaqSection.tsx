import {StyleSheet, Text, View} from 'react-native'
import {Divider} from '@/Component/lists/Divider'
import {colorTokens, typography} from '@/Component/tokens'
import {useQueryWithError} from '@/core'
import {SectionDivider} from '../components/SectionWrapper'
import {usePaymentScreen} from '../PaymentScreenContext'
import {getDeal} from '../requests'

/** Splits a text into lines, and each line from its list number, such as "1.". "1.5" begins a date instead. */
const numberedLines = (text = '') =>
  text.split('\n').map((line, index) => {
    const number = `${index + 1}.`
    const isNumbered = line.trimStart().startsWith(number) && !/^\d/.test(line.trimStart().slice(number.length))
    return isNumbered ? {number, text: line.trimStart().slice(number.length).trim()} : {text: line}
  })

/** Questions and answers about a package. */
export function PaymentFaqSection() {
  const {dealId = ''} = usePaymentScreen().params
  const {data} = useQueryWithError([`deal-detail-${dealId}`], () => getDeal(dealId), true, {enabled: dealId !== ''})
  const details = data?.details ?? []
  if (details.length === 0) return null
  return (
    <>
      <View style={styles.list}>
        {details.map(({name, value}, index) => (
          <View key={index} style={styles.item}>
            {index > 0 && <Divider style={styles.divider} />}
            <Text style={styles.name}>{name}</Text>
            {numberedLines(value).map(({number, text}, line) => (
              <View key={line} style={styles.line}>
                {number && <Text style={styles.number}>{number}</Text>}
                <Text style={styles.text}>{text}</Text>
              </View>
            ))}
          </View>
        ))}
      </View>
      <SectionDivider />
    </>
  )
}

const styles = StyleSheet.create({
  list: {padding: 16, paddingVertical: 24, rowGap: 16},
  item: {rowGap: 4},
  divider: {marginBottom: 16},
  name: {...typography.SmallLight, color: colorTokens.grey50},
  line: {flexDirection: 'row'},
  number: {...typography.BodyLight, width: 24},
  text: {...typography.BodyLight, flex: 1},
})
