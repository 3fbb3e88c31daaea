import type {ComponentProps} from 'react'
import {FormattedMessage, type MessageDescriptor, useIntl} from 'react-intl'

/**
 * A message that has its translations in the code, because the tables in `src/intl/messages/` may lack it:
 * `defaultMessage` in Chinese, and `english` for all other languages.
 */
export interface OwnMessage {
  id: string
  defaultMessage: string
  english?: string
}

/** For `formatMessage`. If the translation tables have the message, they take precedence. */
export const ownMessage = (
  {id, defaultMessage, english = defaultMessage}: OwnMessage,
  locale: string,
): MessageDescriptor => ({id, defaultMessage: locale.startsWith('zh') ? defaultMessage : english})

type OwnTextProps = OwnMessage & Pick<ComponentProps<typeof FormattedMessage>, 'values'>

export const OwnText = ({values, ...message}: OwnTextProps) => (
  <FormattedMessage {...ownMessage(message, useIntl().locale)} values={values} />
)
