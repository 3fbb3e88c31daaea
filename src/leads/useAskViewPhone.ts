import {useState} from 'react'
import {sendOnce} from '@/core'
import {notePhoneAsked} from './queries'
import {askViewPhone, getQuote} from './requests'

/** Asks the customer to show the phone number, once: after a lost reply the quote tells whether that was done. */
export function useAskViewPhone() {
  const [ask] = useState(() => {
    let asked = ''
    const askOnce = sendOnce(askViewPhone, async () => (await getQuote(asked)).data?.viewPhone === true)
    return async (request: Parameters<typeof askViewPhone>[0]) => {
      asked = request.quoteId
      await askOnce(request)
      notePhoneAsked(request)
      return {}
    }
  })
  return ask
}
