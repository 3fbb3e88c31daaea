import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {TextStyle, ViewStyle} from 'react-native'
import {Circle, Path, Svg} from '@/platform/svg'
import {commonStyles} from '../tokens'

interface Mark {
  name: string
  background: string
  content: ReactNode
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    borderWidth: 1,
    borderColor: '#E7E9ED',
    overflow: 'hidden',
  },
  word: {fontFamily: commonStyles.fontFamily, fontSize: 13, lineHeight: 18, fontWeight: '800'},
})

const word = (text: string, color: string, style?: TextStyle) => (
  // Part of a logo, so it does not grow with the phone's text size.
  <Text allowFontScaling={false} numberOfLines={1} style={[styles.word, {color}, style]}>
    {text}
  </Text>
)

const marks = {
  visa: {
    name: 'Visa',
    background: '#FFFFFF',
    content: word('VISA', '#1A1F71', {fontStyle: 'italic', fontWeight: '900', letterSpacing: 0.5}),
  },
  mastercard: {
    name: 'Mastercard',
    background: '#FFFFFF',
    content: (
      <Svg width={32} height={20} viewBox="0 0 32 20" fill="none">
        <Circle cx={11} cy={10} r={9} fill="#EB001B" />
        <Circle cx={21} cy={10} r={9} fill="#F79E1B" />
        <Path d="M16 2.5a9 9 0 0 1 0 15 9 9 0 0 1 0-15Z" fill="#FF5F00" />
      </Svg>
    ),
  },
  amex: {name: 'American Express', background: '#1F72CD', content: word('AMEX', '#FFFFFF', {fontSize: 11})},
  unionpay: {name: 'UnionPay', background: '#00707A', content: word('銀聯', '#FFFFFF', {fontSize: 12})},
  payme: {name: 'PayMe', background: '#DB0011', content: word('PayMe', '#FFFFFF')},
  alipayhk: {name: 'AlipayHK', background: '#1677FF', content: word('AlipayHK', '#FFFFFF')},
  applepay: {name: 'Apple Pay', background: '#000000', content: word('Apple Pay', '#FFFFFF', {fontSize: 10})},
  googlepay: {name: 'Google Pay', background: '#FFFFFF', content: word('G Pay', '#5F6368', {fontSize: 12})},
  xpay: {name: 'X Wallet', background: '#1B1B3A', content: word('X Wallet', '#FFFFFF', {fontSize: 12})},
  stripe: {name: 'Stripe', background: '#FFFFFF', content: word('Powered by stripe', '#635BFF', {fontSize: 9})},
} satisfies Record<string, Mark>

export type PaymentMarkName = keyof typeof marks

export const markName = (mark: PaymentMarkName): string => marks[mark].name

/** The logo of a card brand or payment method. */
export function PaymentMark({
  mark,
  width = 38,
  height = 24,
}: {
  mark: PaymentMarkName
  width?: ViewStyle['width']
  height?: number
}) {
  const {name, background, content} = marks[mark]
  return (
    <View role="img" aria-label={name} style={[styles.frame, {width, height, backgroundColor: background}]}>
      <View aria-hidden>{content}</View>
    </View>
  )
}
