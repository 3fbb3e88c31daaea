import {type ReactNode, createContext, useEffect, useMemo, useState} from 'react'
import {Text} from 'react-native'
import {MissingTranslationError, RawIntlProvider} from 'react-intl'
import {useSelector} from 'react-redux'
import {LogoScreen} from '@/Component/waiting/LogoScreen'
import {appLanguage} from '@/platform/app-language'
import {DEFAULT_LOCALE} from './locales'
import './pluralRules'
import {quickIntl} from './quickIntl'
import {type HasIntl, getCountry, getLocale, getLocaleDisplay} from './slice'

export const LocaleContext = createContext({localeDisplay: '', country: ''})

/** While the texts of a new language are on their way the former stay: nobody sees a screen without any. */
function useTexts() {
  const locale = useSelector(getLocale)
  const messages = useSelector(({intl}: HasIntl) => intl.messages)
  const [shown, setShown] = useState({locale, messages})
  if (messages && (messages !== shown.messages || locale !== shown.locale)) setShown({locale, messages})
  return shown
}

function warn(error: Error) {
  // Ids outside the tables show the text at their call, which is as it should be.
  if (!(error instanceof MissingTranslationError)) console.warn(error.message)
}

/** Draws every text below it in the app's language. */
export function ConnectedIntlProvider({children}: {children: ReactNode}) {
  const localeDisplay = useSelector(getLocaleDisplay)
  const country = useSelector(getCountry)
  const {locale, messages} = useTexts()
  const context = useMemo(() => ({localeDisplay, country}), [localeDisplay, country])
  // Thailand reads English texts, which Thai rules would give "1 years" and the year 2569.
  const language = locale === 'th-th' ? 'en' : locale
  useEffect(() => appLanguage.set(language), [language])
  const intl = useMemo(
    () => quickIntl({locale: language, messages, defaultLocale: DEFAULT_LOCALE, textComponent: Text, onError: warn}),
    [language, messages],
  )

  if (!messages) return <LogoScreen />
  return (
    <LocaleContext value={context}>
      <RawIntlProvider value={intl}>{children}</RawIntlProvider>
    </LocaleContext>
  )
}
