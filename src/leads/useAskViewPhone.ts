import {useState} from 'react'
import {sendOnce} from '@/core'
import {notePhoneAsked} from './queries'
import {askViewPhone, getQuote} from './requests'

/** Asks the customer to share the phone number. After a lost reply it checks the quote before asking again. */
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
