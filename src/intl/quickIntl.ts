import {createIntl, type IntlConfig, type IntlShape, type MessageDescriptor} from 'react-intl'
import type {PrimitiveType} from 'intl-messageformat'

/** Plurals, tags, and quotes that hide a bracket. Hardly any text has them. */
const NEEDS_LIBRARY = /<|'['{}<>]|\{\s*\w+\s*,/
const PLACE = /\{\s*(\w+)\s*\}/g

type Values = Record<string, PrimitiveType>

/**
 * The texts of one language. The library begins by asking the browser for every language that it knows, a quarter of the
 * work before the first screen; so it begins with the first text that needs more than its places filled.
 */
export function quickIntl(config: IntlConfig): IntlShape {
  let library: IntlShape | undefined
  const whole = () => (library ??= createIntl(config))

  const formatMessage = (message: MessageDescriptor, values?: Values, options?: object) => {
    const text = config.messages?.[String(message.id)]
    if (typeof text === 'string' && text && !NEEDS_LIBRARY.test(text)) {
      let isFilled = true
      const filled = text.replace(PLACE, (_, name: string) => {
        const value = values?.[name]
        isFilled &&= typeof value === 'string' || typeof value === 'number'
        return String(value)
      })
      if (isFilled) return filled
    }
    return whole().formatMessage(message, values, options)
  }
  const own: Partial<IntlShape> = {...config, formatMessage: formatMessage as IntlShape['formatMessage']}
  return new Proxy(own as IntlShape, {
    get: (_, name: keyof IntlShape) => (name in own ? own[name] : whole()[name]),
  })
}
