import {TextInput} from 'react-native'
import type {CardFieldProps, Cards, CardToken} from './types'

export const fakeCards = {
  token: {id: 'tok_1', card: {}} as CardToken | undefined,
  hasWallet: false,
  /** Why the pro's bank refuses to pay. */
  refusal: undefined as string | undefined,
}

export const cards: Cards = {
  init: async () => {},
  createToken: async () => fakeCards.token,
  hasWallet: async () => fakeCards.hasWallet,
  payByWallet: async () => ({id: 'pm_1'}),
  confirm: async () => fakeCards.refusal,
}

/** Accepts any text as a complete card. */
export function CardField({placeholder, onChange, onBlur}: CardFieldProps) {
  const change = (text: string) => {
    const valid = text ? 'Valid' : 'Incomplete'
    onChange({complete: text !== '', validNumber: valid, validExpiryDate: valid, validCVC: valid})
  }
  return <TextInput placeholder={placeholder} onChangeText={change} onBlur={onBlur} />
}

export type * from './types'
