import {useEffect, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import type {Displayable} from '@/Component/displayable'
import {noSubscription} from '@/Component/fields/formFields'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {updateProfile, useAppDispatch, useAppSelector, useAppStore} from '@/core'
import type {ScreenNavigation} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {refetchProfile} from '../actions'
import {closeAfterSave} from '../components/closeAfterSave'
import {ProfileDraft} from '../components/ProfileDraft'
import {SubmitButton} from '../components/SubmitButton'
import {UnsavedGuard} from '../components/UnsavedGuard'
import {hasChanges, useChanges} from '../changes'
import {AnimatedKeyboardCollapseWrapper, Footer} from '../form'
import {useMissingFieldErrors} from '../form/useMissingFieldErrors'
import {handleInitialValue} from '../formValues'
import type {ProfileFormValues} from '../formValues'
import type {SupplierProfile} from '../requests'
import {selectFormStart, selectProfileDetail, selectProfileId} from '../selectors'

interface EditFormProps {
  title: Displayable
  navigation: ScreenNavigation
  /** The fields on this screen. Only those that were changed are saved. */
  fields: readonly (keyof ProfileFormValues)[]
  /** Derives further fields from the form, to be saved with the changed ones. */
  resultOf?: (values: ProfileFormValues, changed: readonly string[]) => Partial<SupplierProfile>
  children: ReactNode
}

/** The initial values: the profile as it was when the form opened, and after a save the profile as saved. */
function useFormStart(): ProfileFormValues {
  const store = useAppStore()
  const formStart = useAppSelector(selectFormStart)
  const [opened] = useState(() => {
    const state = store.getState()
    return {formStart, values: handleInitialValue(selectProfileDetail(state), state.intl.regions)}
  })
  return formStart === opened.formStart ? opened.values : formStart
}

/** A screen that edits some fields of the open profile. It closes once they are saved. */
export function EditForm({title, navigation, fields, resultOf, children}: EditFormProps) {
  const dispatch = useAppDispatch()
  const id = useAppSelector(selectProfileId)
  const formStart = useFormStart()
  const changesOf = useChanges(fields)
  /** True after a save that has not succeeded: the changes may have been stored anyway. */
  const mayHaveArrived = useRef(false)
  useEffect(
    () => () => {
      if (mayHaveArrived.current) dispatch(refetchProfile())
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
          closeAfterSave(navigation)
        },
      }),
    )
  }
  return (
    <Form<ProfileFormValues>
      initialValues={formStart}
      initialValuesEqual={Object.is}
      onSubmit={submit}
      subscription={noSubscription}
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
          <UnsavedGuard hasUnsaved={() => hasChanges(form)} />
        </KeyboardAvoidingView>
      )}
    </Form>
  )
}

function SaveButton({fields}: Pick<EditFormProps, 'fields'>) {
  useMissingFieldErrors(fields)
  return <SubmitButton label={<FormattedMessage id="editProfile.save" defaultMessage="儲存" />} />
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  fields: {padding: 16, paddingBottom: 24, rowGap: 24},
})
