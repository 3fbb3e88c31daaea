import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {combineReducers, createStore} from 'redux'
import {ConnectedSnackbar} from '@/core/overlays/ConnectedSnackbar'
import {Touchable} from '@/Component/buttons/Touchable'
import {inAppMessageReducer} from '@/core/overlays/snackbarSlice'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'
import {loadMessages, type MessageId} from '@/intl'
import {Basics} from './basics'
import {Forms} from './forms'

type Language = 'zh-hk' | 'en'
type Texts = Readonly<Record<MessageId, string>>

const store = createStore(
  combineReducers({
    inAppMessage: inAppMessageReducer,
    intl: (intl = {localeDisplay: 'zh-hk'}, action: {type: string; locale?: string}) =>
      action.type === 'language' ? {localeDisplay: action.locale} : intl,
  }),
)

const pages = {basics: Basics, forms: Forms}

/** Every control in its states, in both languages. It replaces the app in a separate build (`npm run gallery`). */
export function AppContainer() {
  const [language, setLanguage] = useState<Language>('zh-hk')
  const [page, setPage] = useState<keyof typeof pages>('basics')
  const [texts, setTexts] = useState<Texts>()
  useEffect(() => {
    void loadMessages(language).then(setTexts)
    store.dispatch({type: 'language', locale: language})
  }, [language])
  if (!texts) return null

  const Page = pages[page]
  const choice = (name: string, isChosen: boolean, choose: () => void) => (
    <Touchable key={name} aria-pressed={isChosen} onPress={choose} style={[styles.choice, isChosen && styles.chosen]}>
      <Text style={typography.Small}>{name}</Text>
    </Touchable>
  )
  return (
    <Provider store={store}>
      <IntlProvider key={language} locale={language} messages={texts} textComponent={Text} onError={() => {}}>
        <View style={styles.page}>
          <View style={styles.choices}>
            {choice('Basics', page === 'basics', () => setPage('basics'))}
            {choice('Forms', page === 'forms', () => setPage('forms'))}
            <View style={styles.space} />
            {choice('中文', language === 'zh-hk', () => setLanguage('zh-hk'))}
            {choice('English', language === 'en', () => setLanguage('en'))}
          </View>
          <ScrollView style={styles.space} contentContainerStyle={styles.content}>
            <Page />
          </ScrollView>
          <ConnectedSnackbar />
        </View>
      </IntlProvider>
    </Provider>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colorTokens.white, paddingTop: dimensions.statusBarHeight},
  choices: {flexDirection: 'row', gap: 8, padding: 8, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  choice: {paddingHorizontal: 12, paddingVertical: 6, borderRadius: 16},
  chosen: {backgroundColor: appColors[5]},
  space: {flex: 1},
  content: {paddingBottom: 80},
})
