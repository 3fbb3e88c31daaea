import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {isNetworkIssue} from '@/core'
import type {ErrorRecord} from '@/core'

const networkError = (
  <FormattedMessage defaultMessage="網絡錯誤，請檢查你的網絡狀態。" id="connectedErrorModal.networkError" />
)

/** What to show beside a field when a request about it failed; nothing without a failure. */
export function failureText(failure: ErrorRecord | undefined): Displayable | undefined {
  return isNetworkIssue(failure) ? networkError : failure?.errorMessage || failure?.message
}

/** Tells such a text from those about a wrong value, which are all translated ones. */
export const isFailureText = (text: Displayable | undefined) => text === networkError || typeof text === 'string'
