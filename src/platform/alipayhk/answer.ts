import type {AlipayResult} from './types'

export interface SdkAnswer {
  resultStatus?: string
  memo?: string
}

const PAID = '9000'
/** "Still processing" and "cancelled". If there is a memo, either one counts as a failure. */
const CANCEL_CODES = ['8000', '6001']

export const readAnswer = ({resultStatus = '', memo}: SdkAnswer): AlipayResult => ({
  success: resultStatus === PAID,
  didCancel: CANCEL_CODES.includes(resultStatus) && memo === '',
  error: memo,
})
