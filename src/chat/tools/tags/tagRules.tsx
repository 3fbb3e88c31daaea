import {FormattedMessage} from 'react-intl'
import {composeValidators, requiredText} from '@/Component/fields/validators'
import type {Validator} from '@/Component/fields/validators'
import {quoteTagMessages} from './texts'

const MAX_TAGS = 5
const MAX_LENGTH = 15

// One element per text: a field that checks the same wrong value again stays still.
const formatError = <FormattedMessage {...quoteTagMessages.tagFormatError} />

const hasTagFormat: Validator = value =>
  typeof value === 'string' && value.length <= MAX_LENGTH && !value.includes(',') ? undefined : formatError

export const checkTag = composeValidators(requiredText, hasTagFormat)

/** Why a quote with these tags takes no such further one. */
export function refusalOf(tags: readonly string[], tag: string) {
  if (tags.length >= MAX_TAGS) return quoteTagMessages.tagLimitError
  return tags.includes(tag) ? quoteTagMessages.tagRepeatError : undefined
}
