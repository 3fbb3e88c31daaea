import {useEffect, useMemo, useState} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import {ASSET_URL} from '@/buildSettings'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {colorTokens} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'
import type {ProfileId, SupplierItem, SupplierProfile} from '@/profile'
import {useProDetail, useProMedia} from '../queries'
import type {PageContext, ProfileType} from '../requests'
import {InfoSection} from '../sections/InfoSection'
import {MediaSection} from '../sections/MediaSection'
import {stickySwitcherPosition} from '../sections/styles'
import {AMEnquiryButton} from './AMEnquiryButton'
import {CareProProfileContent} from './CareProProfileContent'
import {PageHeader} from './PageHeader'
import {ProProfileContent} from './ProProfileContent'
import {ScrollingPage} from './ScrollingPage'
import {isHomeCareProfile, renderStickyContent} from './tabs'

interface DedivevEvuDetailProps extends PageContext {
  id: ProfileId
  profileType: ProfileType
  /** Fetches the profile as the pro's own, so that it shows even if it is unpublished. */
  isProProfile?: boolean
  /** Hides the header, whose buttons for favourites and sharing are meant for customers. */
  isPreview?: boolean
  /** The language version to show; by default that of the app. */
  localeId?: string
  onEnquiryPress?: (item: SupplierItem) => void
  onContentLoaded?: (profile: SupplierProfile) => void
}

/** A pro's public page, shared with the customers' app. This app opens it only as a preview. */
export function DedivevEvuDetail(props: DedivevEvuDetailProps) {
  const {
    id,
    quoteId,
    projectId,
    profileType,
    isProProfile = false,
    isPreview = false,
    onEnquiryPress,
    onContentLoaded,
  } = props
  const appLocale = useAppSelector(getLocaleDisplay)
  const detail = useProDetail({
    id,
    quoteId,
    projectId,
    profileType,
    isProProfile,
    localeId: props.localeId ?? appLocale,
  })
  const media = useProMedia(id, {quoteId, projectId})
  const profile = detail.data
  const hasProfile = Object.keys(profile).length > 0
  const isHomeCare = isHomeCareProfile(profile)

  const isLoaded = hasProfile && !detail.isFetching
  useEffect(() => {
    if (isLoaded) onContentLoaded?.(profile)
  }, [isLoaded, onContentLoaded, profile])

  // The pictures have often failed together with the profile.
  const retry = () => {
    void detail.refetch()
    if (media.isError) void media.refetch()
  }

  const [scrollY] = useState(() => new Animated.Value(0))
  const tabs = useMemo(() => (hasProfile ? renderStickyContent(profile) : []), [hasProfile, profile])
  const contentProps = {proDetail: profile, profileType, onEnquiryPress}
  return (
    <View style={styles.page}>
      {!isPreview && <PageHeader id={id} profile={hasProfile ? profile : undefined} scrollY={scrollY} />}
      {detail.isLoading && <EntryLoading size="small" fullscreen position="center" />}
      {!detail.isLoading && !hasProfile && <TryAgain error={detail.error} onPress={retry} />}
      {hasProfile && (
        <ScrollingPage
          tabs={tabs}
          stripTop={isPreview ? 0 : stickySwitcherPosition}
          onScrolled={isPreview ? undefined : offset => scrollY.setValue(offset)}
          top={
            <>
              {media.isLoading || media.data?.length ? (
                <MediaSection
                  medias={media.data}
                  loading={media.isLoading}
                  profileId={profile.id}
                  quoteId={quoteId}
                  projectId={projectId}
                  isHomeCare={isHomeCare}
                />
              ) : media.isError ? (
                <TryAgain isBelowRows error={media.error} onPress={() => void media.refetch()} />
              ) : (
                <CachedImage source={defaultBanner} resizeMode="cover" style={styles.banner} />
              )}
              <InfoSection data={profile} isHomeCare={isHomeCare} />
              {isHomeCare && <AMEnquiryButton proName={profile.name} />}
            </>
          }
        >
          {isHomeCare ? (
            <CareProProfileContent {...contentProps} />
          ) : (
            <ProProfileContent {...contentProps} isPreview={isPreview} />
          )}
        </ScrollingPage>
      )}
    </View>
  )
}

const defaultBanner = {uri: `${ASSET_URL}/images/pro/pro-default-banner-5.jpg`}

const styles = StyleSheet.create({
  page: {flex: 1, overflow: 'hidden', backgroundColor: colorTokens.white},
  banner: {width: '100%', height: 110},
})
