import {useIntl} from 'react-intl'
import type {Quote} from '../../requests'
import {addQuoteTag, deleteQuoteTag} from '../requests'
import {useSheetRequest} from '../useSheetRequest'
import {refusalOf} from './tagRules'

/** Adds and removes a quote's tags; `onChange` gets the list as it stands after each change. */
export function useQuoteTags(quote: Quote, onChange: (tags: string[]) => void, onClose: () => void) {
  const {id = '', quoteTags: tags = []} = quote
  const {formatMessage} = useIntl()
  const {run, tell, sheet} = useSheetRequest(onClose)

  /** False when the quote takes no such tag, and nothing was sent. */
  const add = (tag: string): boolean => {
    const refusal = refusalOf(tags, tag)
    if (refusal) tell({errorMessage: formatMessage(refusal)})
    else void run(() => addQuoteTag(id, tag), () => onChange([...tags, tag]))
    return !refusal
  }
  const remove = (tag: string) =>
    void run(() => deleteQuoteTag(id, tag), () => onChange(tags.filter((_, at) => at !== tags.indexOf(tag))))

  return {tags, add, remove, sheet}
}
