import {WHATSAPP_WEB_URL} from '@/buildSettings'
import {BugReporter, openAddress} from '@/core'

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
  countryCode = '',
  phone = '',
  message,
  native = true,
}: WhatsappMessage): Promise<WhatsappResult> {
  try {
    const number = encodeURIComponent(withoutBlanks(countryCode + phone).replace('+', ''))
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

/** Hands the customer's number and a first message to WhatsApp. */
export const useWhatsappHook = () => openWhatsapp

/** False when there is no number or the phone cannot call. */
export const callCustomer = async (phone: string | undefined): Promise<boolean> =>
  Boolean(phone) && openAddress(`tel:${withoutBlanks(phone ?? '')}`)
