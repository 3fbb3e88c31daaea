import {useEffect, useRef, useState} from 'react'
import type {Ref} from 'react'
import {StyleSheet, TextInput, View} from 'react-native'
import {openDialog} from '../browser/dialog'
import {phone} from '../browser/phone'
import {brandOf, detailsOf, expiryOf, formatCvc, formatExpiry, formatNumber} from './enteredCard'
import type {EnteredCard} from './enteredCard'
import type {CardFieldProps, Cards} from './types'

const EMPTY: EnteredCard = {number: '', expiry: '', cvc: ''}
let entered = EMPTY

/** The only card that the service rejects at once. Whether a bank accepts the others is up to the sandbox. */
const REFUSED = '4000000000000069'

/** Stands in for the card service. Only a card's brand, last four digits and expiry date are passed on. */
export const cards: Cards = {
  init: async () => {},
  createToken: async () => {
    const number = entered.number.replace(/\D/g, '')
    if (!detailsOf(entered, new Date()).complete || number === REFUSED) return undefined
    const last4 = number.slice(-4)
    return {id: `tok_${Date.now()}_${last4}`, card: {brand: brandOf(number), last4, ...expiryOf(entered.expiry)}}
  },
  hasWallet: async () => phone.hasWallet,
  payByWallet: ({lines, currency}) =>
    new Promise(answer => {
      const cancel = () => answer({error: '已取消付款 The payment has been canceled'})
      openDialog({
        title: 'Apple Pay',
        message: lines.map(({label, amount}) => `${label}  ${currency} ${amount}`).join('\n'),
        choices: [
          {text: '取消 Cancel', isQuiet: true, onPress: cancel},
          {text: '付款 Pay', onPress: () => answer({id: `pm_${Date.now()}`})},
        ],
        onDismiss: cancel,
      })
    }),
  confirm: async () => undefined,
}

export function CardField({placeholder, onChange, onBlur, style, textStyle, placeholderColor}: CardFieldProps) {
  const [card, setCard] = useState(EMPTY)
  useEffect(() => () => void (entered = EMPTY), [])

  const expiry = useRef<TextInput>(null)
  const cvc = useRef<TextInput>(null)
  const write = (part: Partial<EnteredCard>) => {
    const before = detailsOf(card, new Date())
    entered = {...card, ...part}
    setCard(entered)
    const details = detailsOf(entered, new Date())
    onChange(details)
    // A completed part moves the focus to the next one, as on a phone.
    const isDone = (validity: 'validNumber' | 'validExpiryDate') =>
      before[validity] !== 'Valid' && details[validity] === 'Valid'
    if (isDone('validNumber')) expiry.current?.focus()
    else if (isDone('validExpiryDate')) cvc.current?.focus()
  }
  const input = (
    part: keyof EnteredCard,
    label: string,
    hint: string,
    format: (text: string) => string,
    ref?: Ref<TextInput>,
  ) => (
    <TextInput
      ref={ref}
      value={card[part]}
      onChangeText={text => write({[part]: format(text)})}
      onBlur={onBlur}
      inputMode="numeric"
      autoComplete="off"
      aria-label={label}
      placeholder={hint}
      placeholderTextColor={placeholderColor}
      style={[styles.input, styles[part], textStyle]}
    />
  )
  return (
    <View style={[styles.row, style]}>
      {input('number', '信用卡號碼 Card number', placeholder, formatNumber)}
      {input('expiry', '有效期 Expiry', 'MM/YY', formatExpiry, expiry)}
      {input('cvc', 'CVC', 'CVC', text => formatCvc(text, card.number), cvc)}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, columnGap: 6},
  input: {minWidth: 0, height: '100%', padding: 0},
  number: {flex: 1},
  expiry: {width: 54},
  cvc: {width: 38},
})

export type * from './types'
