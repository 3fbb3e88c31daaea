import {WHATSAPP_WEB_URL} from '@/buildSettings'
import {useStableCallback} from '@/Component/hooks'
import {BugReporter, openAddress, useAppStore} from '@/core'
import {withCountryCode} from '@/intl'
import {selectCountryCode} from './selectors'

/** Opened if WhatsApp is not installed. */
const WHATSAPP_WEB = `${WHATSAPP_WEB_URL}/send/`

interface WhatsappMessage {
  /** With or without its plus sign. */
  countryCode?: string
  phone?: string
  message?: string
  /** False skips the app and opens the web page. */
  native?: boolean
}

interface WhatsappResult {
  success: boolean
  error?: unknown
}

const withoutBlanks = (phone: string) => phone.replace(/\s/g, '')

const triggerWebLink = (number: string, message = '') =>
  openAddress(`${WHATSAPP_WEB}?phone=${number}&text=${encodeURIComponent(message)}`)

async function openWhatsapp({
  phone,
  message,
  native = true,
}: WhatsappMessage & {phone: string}): Promise<WhatsappResult> {
  try {
    const number = encodeURIComponent(withoutBlanks(phone).replace('+', ''))
    const text = message ? `&text=${encodeURIComponent(message)}` : ''
    const isOpen =
      (native && (await openAddress(`whatsapp://send?phone=${number}${text}`))) ||
      (await triggerWebLink(number, message))
    return {success: isOpen}
  } catch (error) {
    BugReporter.logError(error)
    return {success: false, error}
  }
}

/**
 * Opens WhatsApp with the customer's number and a first message. Customers often leave out the country code, and
 * WhatsApp would take the first digits for one: if it is missing, that of the pro's region is added.
 */
export function useWhatsappHook() {
  const {getState} = useAppStore()
  return useStableCallback(({countryCode, phone = '', ...message}: WhatsappMessage) =>
    openWhatsapp({
      ...message,
      phone: countryCode ? countryCode + phone : withCountryCode(phone, selectCountryCode(getState())),
    }),
  )
}

/** False when there is no number or the phone cannot call. */
export const callCustomer = async (phone: string | undefined): Promise<boolean> =>
  Boolean(phone) && openAddress(`tel:${withoutBlanks(phone ?? '')}`)
