import type {ComponentProps} from 'react'
import {FormattedMessage, type MessageDescriptor, useIntl} from 'react-intl'

/** A message that the translation tables may lack, with `english` as the text for all languages but Chinese. */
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
