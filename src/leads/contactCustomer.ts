import {WHATSAPP_WEB_URL} from '@/buildSettings'
import {useSteady} from '@/Component/hooks'
import {BugReporter, openAddress, useAppStore} from '@/core'
import {withCountryCode} from '@/intl'
import {selectCountryCode} from './selectors'

/** Takes over where the messaging app is missing. */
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
 * Hands the customer's number and a first message to WhatsApp. Customers mostly live where the pro does and leave out the
 * country: WhatsApp would take the first digits for one, and open a stranger.
 */
export function useWhatsappHook() {
  const {getState} = useAppStore()
  return useSteady(({countryCode, phone = '', ...message}: WhatsappMessage) =>
    openWhatsapp({
      ...message,
      phone: countryCode ? countryCode + phone : withCountryCode(phone, selectCountryCode(getState())),
    }),
  )
}

/** False when there is no number or the phone cannot call. */
export const callCustomer = async (phone: string | undefined): Promise<boolean> =>
  Boolean(phone) && openAddress(`tel:${withoutBlanks(phone ?? '')}`)
