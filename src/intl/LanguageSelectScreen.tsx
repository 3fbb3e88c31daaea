import {ScrollView, StyleSheet, Text} from 'react-native'
import {SafeAreaView} from 'react-native-safe-area-context'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppDispatch} from '@/core'
import {device} from '@/platform/device'
import {setupInitialLocale} from './actions'
import {choiceFor} from './firstChoice'
import {LanguageForm} from './LanguageForm'

const deviceChoice = choiceFor(device.language)

/** The first screen of somebody who is not signed in. No language is chosen yet, so it speaks two. */
export function LanguageSelectScreen() {
  const dispatch = useAppDispatch()
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>{'選擇地區語言\nLocation & Language'}</Text>
        <LanguageForm
          initialValues={deviceChoice}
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
