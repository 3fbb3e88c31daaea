import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {ProgressBar} from '@/Component/bars/ProgressBar'
import {useTextOf} from '@/Component/displayable'
import {noSubscription} from '@/Component/fields/formFields'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {appColors, colorTokens, typography, WIDTH} from '@/Component/tokens'
import {fetchProfile, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {hasChanges} from '../changes'
import {ProfileDraft} from '../components/ProfileDraft'
import {ProfileLoading} from '../components/ProfileLoading'
import {UnsavedGuard} from '../components/UnsavedGuard'
import {CategorySectionPage, ProfileProvider, SupplementaryInfoPage} from '../form'
import type {ProfileFormValues} from '../formValues'
import {selectFormStart, selectProfileId} from '../selectors'
import {useProfileFormOwner} from '../useOwner'
import {BasicInfoPage} from './BasicInfoPage'
import {CreateProfileSuccessPage} from './CreateProfileSuccessPage'
import type {CreateSupplierProfileParams} from './params'
import {TncConfirmModal} from './terms/TncConfirmModal'
import {useStepViewed, useWizard} from './useWizard'
import {wideTitle} from './wideTitle'

const steps = {
  category: {progress: 25, title: <FormattedMessage id="createProfile.categoryPageHeader" defaultMessage="選擇服務" />},
  'basic-info': {
    progress: 50,
    title: <FormattedMessage id="createProfile.basicInfoPageHeader" defaultMessage="填寫基本資料" />,
  },
  'supplementary-info': {
    progress: 75,
    title: <FormattedMessage id="createProfile.supplementaryInfo" defaultMessage="補充資料" />,
  },
}

type CreateSupplierProfileProps = ScreenProps<CreateSupplierProfileParams>

/** Creates a profile in three steps. A draft continues at the second one. */
export function CreateSupplierProfileScreen({navigation, route}: CreateSupplierProfileProps) {
  // Read once: if something navigates here again, the profile that is being written must stay.
  const [{profileId, pageFrom, defaultLocaleId}] = useState(route.params ?? {})
  const dispatch = useAppDispatch()
  const textOf = useTextOf()
  const displayLocale = useAppSelector(getLocaleDisplay)
  const formStart = useAppSelector(selectFormStart)
  const openId = useAppSelector(selectProfileId)
  const isFetched = useAppSelector(state => state.supplier.profile.profileFetched) && openId === profileId
  useProfileFormOwner()
  const load = () => {
    if (profileId !== undefined) dispatch(fetchProfile(profileId, {localeId: defaultLocaleId ?? displayLocale}))
  }
  useEffect(() => {
    load()
    // Not again when the app's language changes: that would discard what was typed.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dispatch, profileId])

  const wizard = useWizard(navigation, {profileId, pageFrom})
  const isReady = profileId === undefined || isFetched
  useStepViewed(isReady && !wizard.isSubmitted ? wizard.step : undefined)

  if (!isReady) return <ProfileLoading onBack={navigation.goBack} onRetry={load} />
  if (wizard.isSubmitted) return <CreateProfileSuccessPage navigation={navigation} />
  const {title, progress} = steps[wizard.step]
  return (
    <Form<ProfileFormValues>
      initialValues={formStart}
      initialValuesEqual={Object.is}
      onSubmit={wizard.submitStep}
      subscription={noSubscription}
    >
      {({form}) => (
        <ProfileProvider extraValues={{saveDraft: wizard.saveDraft}}>
          <KeyboardAvoidingView style={styles.screen}>
            <Header
              title={title}
              titleStyle={WIDTH < 360 && typography.BodyTitle}
              flexNum={wideTitle}
              hideBottomBorder
              leftIconButtonType={wizard.goBack && {type: 'back', onPress: wizard.goBack}}
            />
            <ProgressBar
              aria-label={textOf(title)}
              value={progress}
              total={100}
              hideText
              activeColor={appColors.main}
              barBackground={appColors[5]}
              barStyle={styles.bar}
            />
            {wizard.step === 'category' && <CategorySectionPage />}
            {wizard.step === 'basic-info' && <BasicInfoPage pageFrom={pageFrom} />}
            {wizard.step === 'supplementary-info' && <SupplementaryInfoPage />}
            <TncConfirmModal {...wizard.terms} />
            {openId !== undefined && <ProfileDraft id={openId} part="wizard" />}
            <UnsavedGuard hasUnsaved={() => hasChanges(form)} />
          </KeyboardAvoidingView>
        </ProfileProvider>
      )}
    </Form>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  bar: {height: 4, borderRadius: 0},
})
