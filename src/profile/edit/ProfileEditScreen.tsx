import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {Boundary} from '@/Component/layout/Boundary'
import {colorTokens} from '@/Component/tokens'
import {fetchProfile, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {ReviewList, ReviewSectionV2} from '@/pro-page/sections'
import {ProfileLoading} from '../components/ProfileLoading'
import {UnsavedGuard} from '../components/UnsavedGuard'
import {Footer} from '../form'
import {Licenses} from '../licences/Licenses'
import type {ProfileId} from '../requests'
import {selectProfileId} from '../selectors'
import {useProfileFormOwner} from '../useOwner'
import {BasicInfo} from './BasicInfo'
import {MoreOptionButton} from './MoreOptionButton'
import {PriceList} from './price-list/PriceList'
import {PromotionPlan} from './PromotionPlan'
import {ServiceMethod} from './ServiceMethod'
import {SocialMedia} from './SocialMedia'

type ProfileEditProps = ScreenProps<{
  profileId: ProfileId
  /** The language version to open; defaults to the app's language. */
  defaultLocaleId?: string
  /** Asks at once whether to translate the profile into its other language. */
  triggerTranslation?: boolean
}>

/** One language version of a profile, with a way to edit each section. */
export function ProfileEditScreen({navigation, route}: ProfileEditProps) {
  const {profileId, defaultLocaleId, triggerTranslation} = route.params
  const dispatch = useAppDispatch()
  const displayLocale = useAppSelector(getLocaleDisplay)
  const localeId = useAppSelector(state => state.supplier.profile.profileLocaleId) || displayLocale
  const title = useAppSelector(state => state.supplier.profile.profileDetail.cateogryLabels?.[0])
  const isLoaded = useAppSelector(selectProfileId) === profileId
  useProfileFormOwner()
  const load = () => void dispatch(fetchProfile(profileId, {edit: true, localeId: defaultLocaleId ?? displayLocale}))
  useEffect(() => {
    UniversalTracker.mpTrackPageView({business_model: 'Lead', page_name: 'Profile Edit'}, 'Profile Edit')
    load()
    // Not again when the app's language changes: the version that is being edited stays.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dispatch, profileId])

  if (!isLoaded) return <ProfileLoading onBack={navigation.goBack} onRetry={load} />
  return (
    <View style={styles.screen}>
      <Header
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={title}
        rightComponent={<MoreOptionButton triggerTranslation={triggerTranslation} />}
      />
      <ScrollView style={styles.screen}>
        <Boundary>
          <BasicInfo />
        </Boundary>
        <View style={styles.band} />
        {/* The key keeps a plan that failed to save from moving to another language version. */}
        <Boundary>
          <PromotionPlan key={localeId} />
        </Boundary>
        <Boundary>
          <PriceList />
        </Boundary>
        <Boundary>
          <ServiceMethod />
        </Boundary>
        <Boundary>
          <Licenses />
        </Boundary>
        <Boundary>
          <SocialMedia />
        </Boundary>
        <Boundary>
          <Reviews profileId={profileId} />
        </Boundary>
      </ScrollView>
      <Footer
        rightButton={
          <Button
            color="appColor"
            onPress={() => navigation.navigate('ProfilePreview', {profileId, localeId})}
            label={<FormattedMessage id="profileEditScreen.profilePreview" defaultMessage="預覽" />}
          />
        }
      />
      <UnsavedGuard />
    </View>
  )
}

function Reviews({profileId}: {profileId: ProfileId}) {
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <View style={styles.reviews}>
      <ReviewSectionV2 profileId={profileId} onViewMoreClick={() => setIsOpen(true)} />
      <SlideLayer visible={isOpen} onBack={close}>
        <Header leftIconButtonType={{type: 'close', onPress: close}} />
        <ReviewList profileId={profileId} type="ppl" />
      </SlideLayer>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  band: {height: 4, backgroundColor: colorTokens.grey10},
  reviews: {paddingBottom: 24},
})
