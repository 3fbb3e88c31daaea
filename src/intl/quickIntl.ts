import {createIntl, type IntlConfig, type IntlShape, type MessageDescriptor, type PrimitiveType} from 'react-intl'

/** Matches plurals, tags and quoted braces, which hardly any text has. */
const NEEDS_LIBRARY = /<|'['{}<>]|\{\s*\w+\s*,/
const PLACEHOLDER = /\{\s*(\w+)\s*\}/g

type Values = Record<string, PrimitiveType>

/**
 * A faster `createIntl`. The original checks which languages the browser supports, a quarter of the work before the
 * first screen. This one fills in simple placeholders itself, and creates the original only for anything else.
 */
export function quickIntl(config: IntlConfig): IntlShape {
  let library: IntlShape | undefined
  const fullIntl = () => (library ??= createIntl(config))

  const formatMessage = (message: MessageDescriptor, values?: Values, options?: object) => {
    const text = config.messages?.[String(message.id)]
    if (typeof text === 'string' && text && !NEEDS_LIBRARY.test(text)) {
      let isFilled = true
      const filled = text.replace(PLACEHOLDER, (_, name: string) => {
        const value = values?.[name]
        isFilled &&= typeof value === 'string' || typeof value === 'number'
        return String(value)
      })
      if (isFilled) return filled
    }
    return fullIntl().formatMessage(message, values, options)
  }
  const quickParts: Partial<IntlShape> = {...config, formatMessage: formatMessage as IntlShape['formatMessage']}
  return new Proxy(quickParts as IntlShape, {
    get: (_, name: keyof IntlShape) => (name in quickParts ? quickParts[name] : fullIntl()[name]),
  })
}
