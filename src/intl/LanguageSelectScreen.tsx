import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Field, Form, useForm, useFormState} from 'react-final-form'
import {SafeAreaView} from 'react-native-safe-area-context'
import {triggerLoading, triggerLoadingComplete, useAppDispatch, useAppSelector} from '@/core'
import {Button} from '@/Component/Button'
import {DropdownControl} from '@/Component/DropdownControl'
import {colorTokens, typography} from '@/Component/tokens'
import {device} from '@/platform/device'
import {fetchCountryList, setupInitialLocale} from './actions'
import {type Choice, choiceFor, localeFor} from './firstChoice'
import {DEFAULT_COUNTRY, toLocaleId} from './locales'
import {loadMessages} from './messages'

const deviceChoice = choiceFor(device.language)

const languages = [
  {label: '中文 Chinese', value: 'zh'},
  {label: 'English', value: 'en'},
]

/** Regions that have one language only. */
const forcedLanguages: Partial<Record<string, string>> = {SG: 'en', TW: 'zh'}

/** Keeps the language possible in the region, and has the texts ready by the time that the choice is made. */
function FormMonitor() {
  const form = useForm<Choice>()
  const {values} = useFormState<Choice>({subscription: {values: true}})
  const forced = forcedLanguages[values.region]
  useEffect(() => {
    if (forced && form.getState().values.locale !== forced) form.change('locale', forced)
  }, [form, forced])

  const locale = localeFor(values)
  useEffect(() => {
    // If this fails, the texts are fetched again when the choice is made.
    loadMessages(toLocaleId(locale)).catch(() => undefined)
  }, [locale])
  return null
}

/** The regions on offer: the latest list with anything in it. */
function useRegions() {
  const dispatch = useAppDispatch()
  const countryList = useAppSelector(state => state.intl.countryList)
  const isFetching = useAppSelector(state => state.intl.isFetchingCountryList)
  const [offered, setOffered] = useState(countryList)
  if (countryList.length > 0 && countryList !== offered) setOffered(countryList)

  const isEmpty = countryList.length === 0
  useEffect(() => {
    if (isEmpty) dispatch(fetchCountryList())
    // Asked once, as the screen opens: an empty answer must not ask again without end.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dispatch])

  useEffect(() => {
    if (!isFetching) return undefined
    dispatch(triggerLoading())
    return () => {
      dispatch(triggerLoadingComplete())
    }
  }, [dispatch, isFetching])

  return offered.map(({country, label}) => ({label: `${label.ZH_CN} ${label.US_EN}`, value: country}))
}

/** The first screen of somebody who is not signed in. No language is chosen yet, so it speaks two. */
export function LanguageSelectScreen() {
  const dispatch = useAppDispatch()
  const regions = useRegions()
  const submit = (choice: Choice) => {
    dispatch(setupInitialLocale(localeFor(choice), choice.region || DEFAULT_COUNTRY))
  }

  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>{'選擇地區語言\nLocation & Language'}</Text>
        <Form<Choice> initialValues={deviceChoice} onSubmit={submit}>
          {({handleSubmit, values}) => (
            <>
              <FormMonitor />
              <View style={styles.field}>
                <Field name="region" component={DropdownControl} options={regions} testID="region" />
              </View>
              <View style={styles.field}>
                <Field
                  name="locale"
                  component={DropdownControl}
                  options={languages}
                  disabled={values.region in forcedLanguages}
                  testID="locale"
                />
              </View>
              <Button label="繼續 Continue" color="appColor" onPress={handleSubmit} containerStyle={styles.submit} />
            </>
          )}
        </Form>
      </ScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {flexGrow: 1, paddingHorizontal: 24, paddingTop: 64, paddingBottom: 24},
  title: {...typography.Title1, textAlign: 'center', marginBottom: 40},
  field: {marginBottom: 16},
  submit: {marginTop: 24},
})
