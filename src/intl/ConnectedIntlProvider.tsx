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

/** Keeps the previous texts until those of a new language have loaded, so that no screen is ever without any. */
function useTexts() {
  const locale = useSelector(getLocale)
  const messages = useSelector(({intl}: HasIntl) => intl.messages)
  const [shown, setShown] = useState({locale, messages})
  if (messages && (messages !== shown.messages || locale !== shown.locale)) setShown({locale, messages})
  return shown
}

function warn(error: Error) {
  // Texts that are not in the tables show their `defaultMessage`, which is intended.
  if (!(error instanceof MissingTranslationError)) console.warn(error.message)
}

/** Provides the app's language to all texts below it. */
export function ConnectedIntlProvider({children}: {children: ReactNode}) {
  const localeDisplay = useSelector(getLocaleDisplay)
  const country = useSelector(getCountry)
  const {locale, messages} = useTexts()
  const context = useMemo(() => ({localeDisplay, country}), [localeDisplay, country])
  // Thailand has English texts, in which Thai rules would produce "1 years" and the year 2569.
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
