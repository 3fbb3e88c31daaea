import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Form, useForm} from 'react-final-form'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {noSubscription, useFormValue} from '@/Component/fields/formFields'
import {colorTokens} from '@/Component/tokens'
import {updateProfile, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {closeAfterSave} from '../../components/closeAfterSave'
import {UnsavedGuard} from '../../components/UnsavedGuard'
import {Description} from '../../description/Description'
import {editorNodesOf, storedDescriptionOf} from '../../description/format'
import type {DescriptionHandle} from '../../description/types'
import type {ProfileFormValues} from '../../formValues'
import {selectInitialValues, selectProfileId} from '../../selectors'
import {ProfileEditFooterButton} from './ProfileEditFooterButton'

/** Edits the introduction on a separate screen, which allows a longer text. */
export function ProfileEditDescriptionScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const id = useAppSelector(selectProfileId)
  const {description: saved} = useAppSelector(selectInitialValues)
  const [initialContent] = useState(() => (saved ? {type: 'doc' as const, content: editorNodesOf(saved)} : undefined))
  const editor = useRef<DescriptionHandle>(null)
  const save = ({description}: ProfileFormValues) => {
    const data = {id, fields: ['description'], description: storedDescriptionOf(description), descriptionFormat: 'JSON'}
    dispatch(updateProfile(data, {onSuccessCallback: () => closeAfterSave(navigation)}))
  }
  return (
    <Form<ProfileFormValues> onSubmit={save} subscription={noSubscription}>
      {() => (
        <View style={styles.screen}>
          <StaticNavbar position="relative" barStyles={styles.bar} showLeft leftAction={navigation.goBack} />
          <Description ref={editor} initialContent={initialContent} />
          <SaveButton />
          <UnsavedGuard hasUnsaved={() => !!editor.current?.isChanged()} />
        </View>
      )}
    </Form>
  )
}

/** Disabled until the editor has copied a long enough text to the form's field. */
function SaveButton() {
  const form = useForm()
  return <ProfileEditFooterButton disabled={!useFormValue('description')} onPress={() => void form.submit()} />
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}, bar: {borderBottomWidth: 0}})
