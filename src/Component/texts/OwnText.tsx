import type {ComponentProps} from 'react'
import {FormattedMessage, type MessageDescriptor, useIntl} from 'react-intl'

/** A text that the language tables lack has its English beside it. */
export interface OwnMessage {
  id: string
  defaultMessage: string
  english?: string
}

/** For `formatMessage`. A table that gets the text later has the last word. */
export const ownMessage = (
  {id, defaultMessage, english = defaultMessage}: OwnMessage,
  locale: string,
): MessageDescriptor => ({id, defaultMessage: locale.startsWith('zh') ? defaultMessage : english})

type OwnTextProps = OwnMessage & Pick<ComponentProps<typeof FormattedMessage>, 'values'>

export const OwnText = ({values, ...message}: OwnTextProps) => (
  <FormattedMessage {...ownMessage(message, useIntl().locale)} values={values} />
)
