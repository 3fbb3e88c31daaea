import {useIntl} from 'react-intl'
import type {Quote} from '../../requests'
import {useSheetRequest} from '../useSheetRequest'
import {addTag, removeTag} from './changeTags'
import {refusalOf} from './tagRules'

/** Adds and removes a quote's tags; `onChange` gets the new list after each change. */
export function useQuoteTags(quote: Quote, onChange: (tags: string[]) => void, onClose: () => void) {
  const tags = quote.quoteTags ?? []
  const {formatMessage} = useIntl()
  const {run, showError, sheet} = useSheetRequest(onClose)

  /** Resolves with whether the quote has the tag now. */
  const add = async (tag: string): Promise<boolean> => {
    const refusal = refusalOf(tags, tag)
    if (!refusal) return run(() => addTag(quote, tag), onChange)
    showError({errorMessage: formatMessage(refusal)})
    return false
  }
  const remove = (tag: string) => void run(() => removeTag(quote, tag), onChange)

  return {tags, add, remove, sheet}
}
