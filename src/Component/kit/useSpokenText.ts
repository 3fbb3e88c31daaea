import {type MessageDescriptor, useIntl} from 'react-intl'
import type {Displayable} from '@/intl'

type MessageProps = MessageDescriptor & {values?: Record<string, string | number>}

/** A label as plain text, for screen readers: also of a formatted message. */
export function useSpokenText(label?: Displayable | null): string | undefined {
  const intl = useIntl()
  if (!label || typeof label === 'string') return label || undefined
  const {id, defaultMessage, values} = label.props as MessageProps
  return id ? intl.formatMessage({id, defaultMessage}, values) : undefined
}
