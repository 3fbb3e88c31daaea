import type {AlipayResult} from './types'

export interface SdkAnswer {
  resultStatus?: string
  memo?: string
}

const PAID = '9000'
/** Under way, and given up; with a memo both are failures. */
const LEFT = ['8000', '6001']

export const readAnswer = ({resultStatus = '', memo}: SdkAnswer): AlipayResult => ({
  success: resultStatus === PAID,
  didCancel: LEFT.includes(resultStatus) && memo === '',
  error: memo,
})
