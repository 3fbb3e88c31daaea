import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Field, Form, useForm, useFormState} from 'react-final-form'
import type {Displayable} from '@/Component/displayable'
import {Button} from '@/Component/buttons/Button'
import {DropdownControl} from '@/Component/fields/DropdownControl'
import {triggerLoading, triggerLoadingComplete, useAppDispatch, useAppSelector} from '@/core'
import {fetchCountryList} from './actions'
import {type Choice, localeFor} from './languageChoice'
import {DEFAULT_COUNTRY, toLocaleId} from './locales'
import {loadMessages} from './messages'

const languages = [
  {label: '中文 Chinese', value: 'zh'},
  {label: 'English', value: 'en'},
]

/** Regions that have one language only. */
const forcedLanguages: Partial<Record<string, string>> = {SG: 'en', TW: 'zh'}

/** Corrects a language that the region does not have, and preloads the texts for the current choice. */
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

/** The regions to choose from: the latest list that was not empty. */
function useRegions() {
  const dispatch = useAppDispatch()
  const countryList = useAppSelector(state => state.intl.countryList)
  const isFetching = useAppSelector(state => state.intl.isFetchingCountryList)
  const [offered, setOffered] = useState(countryList)
  if (countryList.length > 0 && countryList !== offered) setOffered(countryList)

  const isEmpty = countryList.length === 0
  useEffect(() => {
    if (isEmpty) dispatch(fetchCountryList())
    // Runs only when the form opens. An empty reply must not lead to another request.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dispatch])

  // The loading overlay is only needed while there are no regions at all.
  const isWaiting = isFetching && offered.length === 0
  useEffect(() => {
    if (!isWaiting) return undefined
    dispatch(triggerLoading())
    return () => {
      dispatch(triggerLoadingComplete())
    }
  }, [dispatch, isWaiting])

  return offered.map(({country, label}) => ({
    // A new region may lack a name. The form must still work then, or nobody could get past it.
    label: [label?.ZH_CN, label?.US_EN].filter(Boolean).join(' ') || country,
    value: country,
  }))
}

interface LanguageFormProps {
  initialValues: Choice
  submitLabel: Displayable
  onSubmit: (locale: string, country: string) => void
}

/** The choice of region and language. */
export function LanguageForm({initialValues, submitLabel, onSubmit}: LanguageFormProps) {
  const regions = useRegions()
  return (
    <Form<Choice>
      initialValues={initialValues}
      onSubmit={choice => onSubmit(localeFor(choice), choice.region || DEFAULT_COUNTRY)}
    >
      {({handleSubmit, values}) => (
        <>
          <FormMonitor />
          <View style={styles.field}>
            <Field
              name="region"
              component={DropdownControl}
              options={regions}
              optionListTitle="地區 Region"
              testID="region"
            />
          </View>
          <View style={styles.field}>
            <Field
              name="locale"
              component={DropdownControl}
              options={languages}
              optionListTitle="語言 Language"
              disabled={values.region in forcedLanguages}
              testID="locale"
            />
          </View>
          <Button label={submitLabel} color="appColor" onPress={handleSubmit} containerStyle={styles.submit} />
        </>
      )}
    </Form>
  )
}

const styles = StyleSheet.create({
  field: {marginBottom: 16},
  submit: {marginTop: 24},
})
