import {memo, use, useMemo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {DeleteSVGIcon, EyeSVGIcon, PencilSVGIcon} from '@/Component/icons'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import type {SupplierProfile} from '../requests'
import {cardStyles} from './cardStyles'
import {CreateLanguageTag, ProgressTag} from './CardTags'
import {isPublishable, TOTAL_KEYS, validFieldsOf} from './completeness'
import {MediaSection} from './MediaSection'
import {OldProfileCard} from './OldProfileCard'
import {ProfileListContext} from './ProfileListContext'
import {PublishSwitch} from './PublishSwitch'
import {shownNameOf} from './shownName'

interface ProfileCardProps {
  profile: SupplierProfile
  /** The language that the list shows. */
  localeId: string
  onDelete: (profile: SupplierProfile) => void
  onMigrate: (profile: SupplierProfile) => void
}

export const ProfileCard = memo(function ProfileCard({onMigrate, ...props}: ProfileCardProps) {
  return props.profile.profileVersion === 'v1' ? (
    <OldProfileCard profile={props.profile} localeId={props.localeId} onPress={onMigrate} />
  ) : (
    <CurrentProfileCard {...props} />
  )
})

/** The language version to edit: the list's or, if the profile lacks that, the only one it has. */
function editedVersion({existingLangs}: SupplierProfile, localeId: string): string {
  const [firstLanguage] = existingLangs ?? []
  const hasListLanguage = existingLangs?.includes(localeId.includes('en') ? 'en' : 'zh-hk')
  return !firstLanguage || hasListLanguage ? localeId : firstLanguage
}

/** Drafts, and profiles that lack their contract, are finished in the wizard; all others are edited. */
function openForEditing(profile: SupplierProfile, localeId: string) {
  const {id: profileId, status, needProListingContract, prolistingContract, readProListingTC} = profile
  const isContracted = !needProListingContract || (!!prolistingContract && readProListingTC === true)
  const defaultLocaleId = editedVersion(profile, localeId)
  if (status !== 'DRAFT' && isContracted) {
    navigationService.navigate({routeName: 'ProfileEdit', params: {profileId, defaultLocaleId}})
  } else {
    navigationService.navigate({
      routeName: 'CreateSupplierProfile',
      params: {profileId, defaultLocaleId, pageFrom: 'list'},
    })
  }
}

/** The language that the list does not show, if the profile has no version in it. */
function missingLanguage({status, existingLangs}: SupplierProfile, localeId: string): 'en' | 'zh' | undefined {
  if (status === 'DRAFT') return undefined
  if (localeId.includes('zh')) return existingLangs?.includes('en') ? undefined : 'en'
  return existingLangs?.includes('zh-hk') ? undefined : 'zh'
}

function CurrentProfileCard({profile, localeId, onDelete}: Omit<ProfileCardProps, 'onMigrate'>) {
  const commonLabel = useCommonLabel()
  const {formatMessage} = useIntl()
  const {openProfileProgressModal} = use(ProfileListContext)
  const {id: profileId, logoUrl, status, medias} = profile
  const name = shownNameOf(profile)
  const validFields = useMemo(() => validFieldsOf(profile), [profile])
  const missing = missingLanguage(profile, localeId)
  const preview = formatMessage({id: 'profileList.preview', defaultMessage: '預覽'})
  return (
    <View style={cardStyles.card}>
      {(validFields.length < TOTAL_KEYS || missing) && (
        <View style={styles.tags}>
          {validFields.length < TOTAL_KEYS && (
            <ProgressTag
              currentProgress={validFields.length}
              onPress={() =>
                openProfileProgressModal({
                  profileId,
                  localeId: editedVersion(profile, localeId),
                  validFields,
                  totalMediaUploaded: medias?.length ?? 0,
                })
              }
            />
          )}
          {missing && (
            // Opens the existing version, which is the one to translate.
            <CreateLanguageTag
              missing={missing}
              onPress={() =>
                navigationService.navigate({
                  routeName: 'ProfileEdit',
                  params: {profileId, defaultLocaleId: localeId, triggerTranslation: true},
                })
              }
            />
          )}
        </View>
      )}
      <View style={cardStyles.head}>
        <UserAvatar src={logoUrl} size={32} />
        <Text role="heading" numberOfLines={2} style={cardStyles.name}>
          {name}
        </Text>
        <View style={cardStyles.icons}>
          <Touchable
            aria-label={`${commonLabel('edit')} ${name}`}
            hitSlop={iconHitSlop}
            onPress={() => openForEditing(profile, localeId)}
          >
            {pencil}
          </Touchable>
          {status === 'DRAFT' && (
            <Touchable
              aria-label={`${commonLabel('delete')} ${name}`}
              hitSlop={iconHitSlop}
              onPress={() => onDelete(profile)}
            >
              {bin}
            </Touchable>
          )}
        </View>
      </View>
      <MediaSection profile={profile} />
      <View style={styles.foot}>
        <PublishSwitch profile={profile} isComplete={isPublishable(validFields)} />
        <Touchable
          aria-label={`${preview} ${name}`}
          hitSlop={8}
          style={styles.preview}
          onPress={() => navigationService.navigate({routeName: 'ProfilePreview', params: {profileId, localeId}})}
        >
          {eye}
          <Text style={typography.Small}>{preview}</Text>
        </Touchable>
      </View>
    </View>
  )
}

// Made once for all cards.
const pencil = <PencilSVGIcon width={20} height={20} color={appColors.main} />
const bin = <DeleteSVGIcon width={20} height={20} color={colorTokens.error} />
const eye = <EyeSVGIcon width={16} height={16} color={colorTokens.black} />

/** Extends the touch area up to the next icon. */
const iconHitSlop = {top: 12, bottom: 12, left: 8, right: 8}

const styles = StyleSheet.create({
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  foot: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: 8},
  preview: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 15,
  },
})
