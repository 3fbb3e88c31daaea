export interface AlipayResult {
  success: boolean
  /** The pro left the AlipayHK app: without paying, or while the payment was still being processed. */
  didCancel?: boolean
  /** AlipayHK's own message; may be empty. */
  error?: string
}

/** Opens the AlipayHK app with an order and resolves with the outcome; never rejects. */
export interface AlipayHkApp {
  alipay(orderString: string): Promise<AlipayResult>
}
