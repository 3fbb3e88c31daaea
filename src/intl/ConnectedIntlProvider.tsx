import {type ReactNode, createContext, useEffect, useMemo, useState} from 'react'
import {Text} from 'react-native'
import {IntlProvider} from 'react-intl'
import {useSelector} from 'react-redux'
import {BugReporter} from '@/core'
import {storage} from '@/platform/storage'
import {DEFAULT_LOCALE, toLocaleId} from './locales'
import {type MessageTable, loadMessages, loadedMessages} from './messages'
import './pluralRules'
import type {IntlState} from './slice'
import type {LocaleId} from './types'

export const LocaleContext = createContext({localeDisplay: '', country: ''})

interface Texts {
  locale: LocaleId
  /** None when they could not be fetched: every text then shows its own default. */
  messages?: MessageTable
}

const keptLocale = () => storage.get('locale').then(toLocaleId, () => DEFAULT_LOCALE)

async function fetchTexts(locale: LocaleId): Promise<Texts> {
  try {
    return {locale, messages: await loadMessages(locale)}
  } catch (error) {
    BugReporter.logError(error)
    return {locale}
  }
}

/**
 * The texts of a language, at once when they are there. Until they are, the former language stays:
 * nobody sees a screen in two languages, or in none. Before the start has set the language, the one
 * that the device keeps is fetched, so that no other is on the way to the first screen.
 */
function useTexts(locale: LocaleId, isLocaleSet: boolean): Texts | undefined {
  const [shown, setShown] = useState<Texts>()
  const messages = isLocaleSet ? loadedMessages(locale) : undefined
  const isReady = messages !== undefined
  if (messages && shown?.messages !== messages) setShown({locale, messages})

  useEffect(() => {
    if (isReady) return undefined
    let isWanted = true
    const wanted = isLocaleSet ? Promise.resolve(locale) : keptLocale()
    wanted.then(fetchTexts).then(texts => {
      if (isWanted) setShown(former => texts.messages || !former ? texts : former)
    })
    return () => {
      isWanted = false
    }
  }, [locale, isLocaleSet, isReady])

  return shown
}

/** Ids outside the tables show the text at their call, which is as it should be. */
const ignoreMissingText = () => undefined

/** Draws every text below it in the app's language. */
export function ConnectedIntlProvider({children}: {children: ReactNode}) {
  const locale = useSelector(({intl}: {intl: IntlState}) => intl.locale)
  const localeDisplay = useSelector(({intl}: {intl: IntlState}) => intl.localeDisplay)
  const country = useSelector(({intl}: {intl: IntlState}) => intl.country)
  const isLocaleSet = useSelector(({intl}: {intl: IntlState}) => intl.isLocaleSet)
  const texts = useTexts(locale, isLocaleSet)
  const context = useMemo(() => ({localeDisplay, country}), [localeDisplay, country])

  if (!texts) return null
  return (
    <LocaleContext value={context}>
      <IntlProvider
        locale={texts.locale}
        messages={texts.messages}
        defaultLocale={DEFAULT_LOCALE}
        textComponent={Text}
        onError={ignoreMissingText}
      >
        {children}
      </IntlProvider>
    </LocaleContext>
  )
}
