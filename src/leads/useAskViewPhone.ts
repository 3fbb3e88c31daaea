import {useState} from 'react'
import {sendOnce} from '@/core'
import {markPhoneAsked} from './queries'
import {askViewPhone, getQuote} from './requests'

/** Asks the customer to share the phone number. After a lost reply it checks the quote before asking again. */
export function useAskViewPhone() {
  // Created only once, since `sendOnce` remembers the attempts that got no reply.
  const [ask] = useState(() => {
    let quoteId = ''
    const askOnce = sendOnce(askViewPhone, async () => (await getQuote(quoteId)).data?.viewPhone === true)
    return async (request: Parameters<typeof askViewPhone>[0]) => {
      quoteId = request.quoteId
      await askOnce(request)
      markPhoneAsked(request)
      // `useMutationWithError` expects a reply.
      return {}
    }
  })
  return ask
}
