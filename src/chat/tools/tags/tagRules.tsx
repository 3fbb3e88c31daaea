import {FormattedMessage} from 'react-intl'
import {composeValidators, requiredText} from '@/Component/fields/validators'
import type {Validator} from '@/Component/fields/validators'
import {quoteTagMessages} from './texts'

const MAX_TAGS = 5
const MAX_LENGTH = 15

// A constant element, so that checking the same wrong value again does not re-render the field.
const formatError = <FormattedMessage {...quoteTagMessages.tagFormatError} />

const hasTagFormat: Validator = value =>
  typeof value === 'string' && value.length <= MAX_LENGTH && !value.includes(',') ? undefined : formatError

export const checkTag = composeValidators(requiredText, hasTagFormat)

/** Why a tag can't be added to these; undefined if it can. */
export function refusalOf(tags: readonly string[], tag: string) {
  if (tags.length >= MAX_TAGS) return quoteTagMessages.tagLimitError
  return tags.includes(tag) ? quoteTagMessages.tagRepeatError : undefined
}
