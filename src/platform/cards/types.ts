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
  card?: object
}

/** The service that keeps card numbers, so that nobody else has to. */
export interface Cards {
  /** Before anything else, on each screen that needs it. */
  init(publishableKey: string): Promise<void>
  /** Nothing when the service does not take the card. */
  createToken(): Promise<CardToken | undefined>
}
