import {useEffect, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import type {Displayable} from '@/Component/displayable'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {updateProfile, useAppDispatch, useAppSelector, useAppStore} from '@/core'
import type {ScreenNavigation} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {readAgain} from '../actions'
import {closeSaved} from '../components/closeSaved'
import {ProfileDraft} from '../components/ProfileDraft'
import {SubmitButton} from '../components/SubmitButton'
import {UnsavedQuestion} from '../components/UnsavedQuestion'
import {hasChanges, useChanges} from '../changes'
import {AnimatedKeyboardCollapseWrapper, Footer} from '../form'
import {useReasons} from '../form/useReasons'
import {handleInitialValue} from '../formValues'
import type {ProfileFormValues} from '../formValues'
import type {SupplierProfile} from '../requests'
import {selectFormStart, selectProfileDetail, selectProfileId} from '../selectors'

interface EditFormProps {
  title: Displayable
  navigation: ScreenNavigation
  /** What is edited here; of these only what was changed is saved. */
  fields: readonly (keyof ProfileFormValues)[]
  /** What follows from the changed fields and is saved with them. */
  resultOf?: (values: ProfileFormValues, changed: readonly string[]) => Partial<SupplierProfile>
  children: ReactNode
}

const nothing = {}

/** Begins with what the page says as the form opens, and anew once that is saved. */
function useFormStart(): ProfileFormValues {
  const store = useAppStore()
  const formStart = useAppSelector(selectFormStart)
  const [opened] = useState(() => {
    const state = store.getState()
    return {formStart, values: handleInitialValue(selectProfileDetail(state), state.intl.regions)}
  })
  return formStart === opened.formStart ? opened.values : formStart
}

/** The screen on which a part of the open profile is edited. It closes once that is saved. */
export function EditForm({title, navigation, fields, resultOf, children}: EditFormProps) {
  const dispatch = useAppDispatch()
  const id = useAppSelector(selectProfileId)
  const formStart = useFormStart()
  const changesOf = useChanges(fields)
  const mayHaveArrived = useRef(false)
  useEffect(
    () => () => {
      if (mayHaveArrived.current) dispatch(readAgain())
    },
    [dispatch],
  )
  const submit = (values: ProfileFormValues) => {
    keyboard.dismiss()
    const {fields: changed, ...data} = changesOf(values, formStart)
    if (!changed.length) return navigation.goBack()
    const result = resultOf?.(values, changed) ?? {}
    const sent = {...data, ...result, id, fields: [...changed, ...Object.keys(result)]}
    mayHaveArrived.current = true
    dispatch(
      updateProfile(sent, {
        onSuccessCallback() {
          mayHaveArrived.current = false
          closeSaved(navigation)
        },
      }),
    )
  }
  return (
    <Form<ProfileFormValues>
      initialValues={formStart}
      initialValuesEqual={Object.is}
      onSubmit={submit}
      subscription={nothing}
    >
      {({form}) => (
        <KeyboardAvoidingView style={styles.screen}>
          <Header leftIconButtonType={{type: 'back', onPress: navigation.goBack}} title={title} />
          <ScrollView style={styles.screen} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
            {children}
          </ScrollView>
          <AnimatedKeyboardCollapseWrapper>
            <Footer rightButton={<SaveButton fields={fields} />} />
          </AnimatedKeyboardCollapseWrapper>
          {id !== undefined && <ProfileDraft id={id} part={fields.join()} />}
          <UnsavedQuestion hasUnsaved={() => hasChanges(form)} />
        </KeyboardAvoidingView>
      )}
    </Form>
  )
}

function SaveButton({fields}: Pick<EditFormProps, 'fields'>) {
  useReasons(fields)
  return <SubmitButton label={<FormattedMessage id="editProfile.save" defaultMessage="儲存" />} />
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  fields: {padding: 16, paddingBottom: 24, rowGap: 24},
})
