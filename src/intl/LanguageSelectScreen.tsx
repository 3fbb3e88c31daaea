import {useState} from 'react'
import {ScrollView, StyleSheet, Text} from 'react-native'
import {SafeAreaView} from 'react-native-safe-area-context'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppStore} from '@/core'
import type {RootState} from '@/core'
import {device} from '@/platform/device'
import {setupInitialLocale} from './actions'
import {choiceOfDevice, choiceOfLocale} from './languageChoice'
import {LanguageForm} from './LanguageForm'

/** Suggests the phone's language. A pro whose session could not be confirmed keeps the one chosen earlier. */
const suggestedChoice = ({auth, intl}: RootState) =>
  auth.user.userId ? choiceOfLocale(intl.locale, intl.country) : choiceOfDevice(device.language)

/** The first screen if nobody is signed in. Its texts are in two languages, as none may have been chosen yet. */
export function LanguageSelectScreen() {
  const {dispatch, getState} = useAppStore()
  const [initialValues] = useState(() => suggestedChoice(getState()))
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          {'選擇地區語言\nLocation & Language'}
        </Text>
        <LanguageForm
          initialValues={initialValues}
          submitLabel="繼續 Continue"
          onSubmit={(locale, country) => dispatch(setupInitialLocale(locale, country))}
        />
      </ScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {flexGrow: 1, paddingHorizontal: 24, paddingTop: 64, paddingBottom: 24},
  title: {...typography.Title1, textAlign: 'center', marginBottom: 40},
})
