import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {DownSVGIcon, UpSVGIcon} from '@/Component/icons'
import {Collapsible} from '@/Component/layout/Collapsible'
import {colorTokens, typography} from '@/Component/tokens'
import type {ProfileQuestion} from '@/profile'
import {Section} from './Section'

export function FAQSection({faqList}: {faqList?: ProfileQuestion[]}) {
  if (!Array.isArray(faqList) || !faqList.length) return null
  return (
    <Section title="qna">
      <View style={styles.list}>
        {faqList.map((item, index) => (
          <Question key={index} {...item} />
        ))}
      </View>
    </Section>
  )
}

function Question({q, a}: ProfileQuestion) {
  const [isOpen, setIsOpen] = useState(false)
  const Arrow = isOpen ? UpSVGIcon : DownSVGIcon
  return (
    <View style={styles.box}>
      <Touchable aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.question}>
        <Text style={styles.questionText}>{q}</Text>
        <Arrow width={24} height={24} />
      </Touchable>
      <Collapsible isOpen={isOpen} duration={100}>
        <Text style={styles.answer}>{a}</Text>
      </Collapsible>
    </View>
  )
}

const styles = StyleSheet.create({
  list: {rowGap: 8},
  box: {borderWidth: 1, borderColor: colorTokens.grey10, borderRadius: 25, overflow: 'hidden'},
  question: {flexDirection: 'row', alignItems: 'center', columnGap: 8, paddingVertical: 12, paddingHorizontal: 16},
  questionText: {...typography.BodyBold, flex: 1},
  answer: {...typography.BodyLight, color: colorTokens.grey50, paddingHorizontal: 16, paddingBottom: 16},
})
