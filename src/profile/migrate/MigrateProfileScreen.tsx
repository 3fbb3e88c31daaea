import {ScrollView, StyleSheet, View} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {noSubscription, useFormField} from '@/Component/fields/formFields'
import {colorTokens, dimensions} from '@/Component/tokens'
import {migrateProfile, useAppDispatch} from '@/core'
import type {ScreenProps} from '@/core'
import {CategorySelection} from '../form'
import type {ProfileFormValues} from '../formValues'
import type {ProfileId, SupplierProfile} from '../requests'

type MigrateProfileProps = ScreenProps<{
  /** The old profile. */
  profileId: ProfileId
  /** The codes of the categories or whole occupations that it covers. */
  categories?: string[]
}>

/** Lets the pro choose a category, and creates a new profile for it with the content of the old one. */
export function MigrateProfileScreen({navigation, route}: MigrateProfileProps) {
  const {profileId, categories} = route.params
  const dispatch = useAppDispatch()
  const migrate = ({categories: category}: ProfileFormValues) => {
    dispatch(
      migrateProfile(
        {fields: ['categories'], categories: [category], copyFromProfile: profileId, status: 'DRAFT'},
        {
          onSuccessCallback: draft => {
            // If the pro has opened another screen meanwhile, stay there. The draft is in the list.
            if (!navigation.isFocused()) return
            navigation.replace('CreateSupplierProfile', {profileId: (draft as SupplierProfile).id, pageFrom: 'migrate'})
          },
        },
      ),
    )
  }
  return (
    <View style={styles.screen}>
      <Header
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={<FormattedMessage id="migrateProfileScreen.header" defaultMessage="選擇服務" />}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Form<ProfileFormValues> onSubmit={migrate} subscription={noSubscription}>
          {() => <CategoryField allowed={categories} />}
        </Form>
      </ScrollView>
    </View>
  )
}

function CategoryField({allowed}: {allowed?: string[]}) {
  const {input} = useFormField('categories')
  return <CategorySelection input={input} restrictCategories={allowed} />
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {paddingTop: 16, paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
})
