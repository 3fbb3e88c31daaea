import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {colorTokens} from '@/Component/tokens'
import {getUserPendingActions, navReset, queryClient, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {choiceOfLocale, getCountry, getLocaleDisplay, LanguageForm, updateLocale} from '@/intl'

/** Changes the app's language and region. */
export function LocaleSelectScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const country = useAppSelector(getCountry)
  const locale = useAppSelector(getLocaleDisplay)
  const hasProposals = useAppSelector(state => state.userAction.pendingActions.length > 0)

  const confirm = (newLocale: string, newCountry: string) => {
    dispatch(updateLocale(newLocale, newCountry, true))
    // Cached replies contain texts in the previous language.
    queryClient.clear()
    if (hasProposals) dispatch(getUserPendingActions())
    navReset({routes: [{name: 'Supplier'}]})
  }

  return (
    <View style={styles.screen}>
      <Header
        flexNum={{center: 5}}
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={<FormattedMessage id="localeSelectScreen.header" defaultMessage="語言及地區" />}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <LanguageForm
          initialValues={choiceOfLocale(locale, country)}
          submitLabel={<FormattedMessage id="localeSelectScreen.submitBtn" defaultMessage="確認" />}
          onSubmit={confirm}
        />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {flexGrow: 1, padding: 24},
})
