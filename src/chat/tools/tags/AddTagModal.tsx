import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import type {Quote} from '../../requests'
import {quoteTagMessages} from './texts'
import {TagForm} from './TagForm'
import {useQuoteTags} from './useQuoteTags'

interface AddTagModalProps {
  quote: Quote
  visible: boolean
  /** Explains at the top what tags are for. */
  tip?: ReactNode
  onClose: () => void
  /** Gets the whole new list. */
  onChange: (tags: string[]) => void
}

/** The sheet in which the pro adds private tags to a quote, or removes them. */
export function AddTagModal({quote, visible, tip, onClose, onChange}: AddTagModalProps) {
  const {tags, add, remove, sheet} = useQuoteTags(quote, onChange, onClose)
  return (
    <SheetBottom
      {...sheet}
      visible={visible}
      fullHeight
      hasTextInput
      label={<FormattedMessage {...quoteTagMessages.addTagTitle} />}
    >
      <TagForm tip={tip} quoteId={quote.id ?? ''} tags={tags} onAdd={add} onDelete={remove} onClose={onClose} />
    </SheetBottom>
  )
}
