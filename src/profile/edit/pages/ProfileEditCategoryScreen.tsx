import {ScrollView, StyleSheet} from 'react-native'
import {Form, useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {noSubscription, useFormField} from '@/Component/fields/formFields'
import {updateProfile, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {closeAfterSave} from '../../components/closeAfterSave'
import {hasChanges} from '../../changes'
import {CategorySelection} from '../../form'
import type {ProfileFormValues} from '../../formValues'
import {selectFormStart, selectProfileId} from '../../selectors'
import {PageFooter} from './PageFooter'
import {ProfileEditPageWrapper} from './ProfileEditPageWrapper'

export function ProfileEditCategoryScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const id = useAppSelector(selectProfileId)
  const formStart = useAppSelector(selectFormStart)
  const save = ({categories}: ProfileFormValues) => {
    if (!categories) return
    dispatch(
      updateProfile(
        {id, fields: ['categories'], categories: [categories]},
        {onSuccessCallback: () => closeAfterSave(navigation)},
      ),
    )
  }
  return (
    <Form<ProfileFormValues>
      initialValues={formStart}
      initialValuesEqual={Object.is}
      onSubmit={save}
      subscription={noSubscription}
    >
      {({form}) => (
        <ProfileEditPageWrapper
          goBack={navigation.goBack}
          hasUnsaved={() => hasChanges(form)}
          header={<FormattedMessage id="editProfile.profileEditCategory.header" defaultMessage="服務類別" />}
        >
          <CategoryPage />
        </ProfileEditPageWrapper>
      )}
    </Form>
  )
}

function CategoryPage() {
  const form = useForm()
  const {input} = useFormField('categories')
  return (
    <>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <CategorySelection input={input} />
      </ScrollView>
      <PageFooter
        totalSelected={input.value ? 1 : 0}
        submitValid={!!input.value}
        onSave={() => void form.submit()}
        onClearPress={() => input.onChange(undefined)}
      />
    </>
  )
}

const styles = StyleSheet.create({page: {flex: 1}, content: {paddingVertical: 24, paddingHorizontal: 16}})
