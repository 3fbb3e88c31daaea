export interface AlipayResult {
  success: boolean
  /** The person closed the app without paying. */
  didCancel?: boolean
  /** What the app said. */
  error?: string
}

/** Hands an order to the AlipayHK app and waits for what comes of it; never rejects. */
export interface AlipayHkApp {
  alipay(orderString: string): Promise<AlipayResult>
}
