import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Form, useForm} from 'react-final-form'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {useFormValue} from '@/Component/fields/formFields'
import {colorTokens} from '@/Component/tokens'
import {updateProfile, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {closeSaved} from '../../components/closeSaved'
import {UnsavedQuestion} from '../../components/UnsavedQuestion'
import {Description} from '../../description/Description'
import {editorNodesOf, storedDescriptionOf} from '../../description/format'
import type {DescriptionHandle} from '../../description/types'
import type {ProfileFormValues} from '../../formValues'
import {selectInitialValues, selectProfileId} from '../../selectors'
import {ProfileEditFooterButton} from './ProfileEditFooterButton'

const nothing = {}

/** The profile's introduction on a screen of its own, with room for a long one. */
export function ProfileEditDescriptionScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const id = useAppSelector(selectProfileId)
  const {description: known} = useAppSelector(selectInitialValues)
  const [initialContent] = useState(() => (known ? {type: 'doc' as const, content: editorNodesOf(known)} : undefined))
  const editor = useRef<DescriptionHandle>(null)
  const save = ({description}: ProfileFormValues) => {
    const data = {id, fields: ['description'], description: storedDescriptionOf(description), descriptionFormat: 'JSON'}
    dispatch(updateProfile(data, {onSuccessCallback: () => closeSaved(navigation)}))
  }
  return (
    <Form<ProfileFormValues> onSubmit={save} subscription={nothing}>
      {() => (
        <View style={styles.screen}>
          <StaticNavbar position="relative" barStyles={styles.bar} showLeft leftAction={navigation.goBack} />
          <Description ref={editor} initialContent={initialContent} />
          <SaveButton />
          <UnsavedQuestion hasUnsaved={() => !!editor.current?.isChanged()} />
        </View>
      )}
    </Form>
  )
}

/** The editor hands over a text once the pro is done with it, and only one that is long enough. */
function SaveButton() {
  const form = useForm()
  return <ProfileEditFooterButton disabled={!useFormValue('description')} onPress={() => void form.submit()} />
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}, bar: {borderBottomWidth: 0}})
