import type {StyleProp, TextStyle, ViewStyle} from 'react-native'

type Validity = 'Valid' | 'Invalid' | 'Incomplete' | 'Unknown'

/** How far a card is entered. Its number never leaves the field. */
export interface CardDetails {
  complete: boolean
  validNumber: Validity
  validExpiryDate: Validity
  validCVC: Validity
}

/**
 * Exported as `CardField`: one line for a card's number, expiry and security code. There is one at a time;
 * `cards.createToken` stands for what was entered in it.
 */
export interface CardFieldProps {
  /** Shown while there is no number. */
  placeholder: string
  onChange: (details: CardDetails) => void
  onBlur: () => void
  /** Of the frame. */
  style: StyleProp<ViewStyle>
  textStyle: Pick<TextStyle, 'fontFamily' | 'fontSize'> & {color: string}
  placeholderColor: string
  errorColor: string
}

export interface CardToken {
  id: string
  /** What the card service tells of the card: brand, last four digits, expiry. */
  card?: {last4?: string}
}

/** What the phone's own wallet shows before it pays. */
export interface WalletOrder {
  /** The last one is the total, under the name of who gets it. Amounts as plain decimals: "12.5". */
  lines: {label: string; amount: string}[]
  /** "HKD" */
  currency: string
}

/** The service that keeps card numbers, so that nobody else has to. A build without its key takes no cards. */
export interface Cards {
  /** Before anything else, on each screen that needs it. */
  init(): Promise<void>
  /** Nothing when the service does not take the card. */
  createToken(): Promise<CardToken | undefined>
  /** Whether the phone's own wallet, Apple Pay or Google Pay, is ready to pay. */
  hasWallet(): Promise<boolean>
  /** The pro pays in the wallet's sheet: the id that stands for it, or why there is none. */
  payByWallet(order: WalletOrder): Promise<{id: string} | {error: string}>
  /** The pro's bank wants to hear from the phone before it pays. Resolves with why it refused, or an empty text when nobody says. */
  confirm(clientSecret: string): Promise<string | undefined>
}
