import type {StyleProp, TextStyle, ViewStyle} from 'react-native'

type Validity = 'Valid' | 'Invalid' | 'Incomplete' | 'Unknown'

/** How complete the entered card is. Its number never leaves the field. */
export interface CardDetails {
  complete: boolean
  validNumber: Validity
  validExpiryDate: Validity
  validCVC: Validity
}

/**
 * `CardField` is a single line for a card's number, expiry date and security code. Show only one at a time:
 * `cards.createToken` takes the card that was entered in it.
 */
export interface CardFieldProps {
  /** Shown while there is no number. */
  placeholder: string
  onChange: (details: CardDetails) => void
  onBlur: () => void
  style: StyleProp<ViewStyle>
  textStyle: Pick<TextStyle, 'fontFamily' | 'fontSize'> & {color: string}
  placeholderColor: string
  errorColor: string
}

export interface CardToken {
  id: string
  /** Details that the card service returns: brand, last four digits, expiry date. */
  card?: {last4?: string}
}

/** What the Apple Pay sheet shows before the pro confirms. */
export interface WalletOrder {
  /** The last line is the total, labelled with the payee's name. Amounts are plain decimals, such as "12.5". */
  lines: {label: string; amount: string}[]
  /** "HKD" */
  currency: string
}

/** The card service, which stores card numbers instead of the back end. Without its key no card is accepted. */
export interface Cards {
  /** Call it before anything else, on each screen that accepts cards. */
  init(): Promise<void>
  /** Undefined if the service rejects the card. */
  createToken(): Promise<CardToken | undefined>
  /** Whether Apple Pay or Google Pay is ready to use. */
  hasWallet(): Promise<boolean>
  /**
   * Opens the Apple Pay sheet, so call it only on iPhones. Resolves with the id of the payment method, or with the
   * reason why there is none.
   */
  payByWallet(order: WalletOrder): Promise<{id: string} | {error: string}>
  /**
   * Runs the bank's own check of a card payment, such as a code by text message. Resolves with undefined if the pro
   * passes it, otherwise with the reason for the refusal, which may be empty.
   */
  confirm(clientSecret: string): Promise<string | undefined>
}
