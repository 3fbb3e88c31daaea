import {memo, useRef} from 'react'
import type {ReactNode} from 'react'
import {ActivityIndicator, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {PlaySVGIcon, PlusSVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {appColors, colorTokens, typography, WIDTH} from '@/Component/tokens'
import {updateProfileMedias, useAppDispatch, useAppSelector} from '@/core'
import {SHOW_PLAY_ICON_MEDIA_TYPE} from '../components/playIcon'
import {MediaUploader} from '../form'
import type {MediaChange} from '../listChange'
import {unsavedMedias} from '../media/unsavedMedias'
import {openMediaEditor} from '../media/useSaveMedias'
import type {ProMedia, SupplierProfile} from '../requests'
import {selectIsSavingMediaOf} from '../selectors'
import {MAX_MEDIA} from './completeness'

const MAX_TILES = 4

interface MediaSectionProps {
  profile: SupplierProfile
}

/** The first pictures of a profile. The pro can add more here; a press on one opens the editor for all of them. */
export const MediaSection = memo(function MediaSection({profile}: MediaSectionProps) {
  const profileId = profile.id
  const medias = profile.medias ?? []
  const dispatch = useAppDispatch()
  const commonLabel = useCommonLabel()
  const {formatMessage} = useIntl()
  // Disables adding: how many more fit is known only after the save.
  const isSaving = useAppSelector(selectIsSavingMediaOf(profileId))
  const name = formatMessage({id: 'viewComponent.profile.media', defaultMessage: '媒體檔案'})
  const room = MAX_MEDIA - medias.length
  // The list may reuse this card for another profile while the pro is picking photos, so remember the profile.
  const chosenFor = useRef(profile)
  const add = async (added: ProMedia[]) => {
    const {id, medias: shown} = chosenFor.current
    // Until the new photos are saved, they are also kept with the editor's unsaved changes: if the save fails, the pro
    // finds them in the editor. The unsaved changes themselves are not sent.
    const unsaved = await unsavedMedias.find(id)
    const {former, next, tried = []}: MediaChange = unsaved ?? {former: shown ?? [], next: shown ?? []}
    void unsavedMedias.keep(id, {former, next: [...next, ...added], tried: [...tried, ...added]})
    dispatch(
      updateProfileMedias(id, added, {
        onSuccessCallback: () => void unsavedMedias.keep(id, unsaved),
        onErrorClosed: () => openMediaEditor(id),
      }),
    )
  }
  return (
    <MediaPanel>
      <MediaUploader
        type="media"
        selectionLimit={room}
        disabled={room <= 0 || isSaving}
        aria-label={commonLabel('picture')}
        onPress={() => {
          chosenFor.current = profile
        }}
        onUploadSuccess={added => void add(added)}
      >
        {isSaving ? savingTile : room > 0 ? addTile : fullTile}
      </MediaUploader>
      {medias.slice(0, MAX_TILES).map((media, index) => (
        <Touchable
          key={index}
          aria-label={`${name} ${index + 1}/${medias.length}`}
          onPress={() => openMediaEditor(profileId)}
        >
          <MediaTile media={media} more={index === MAX_TILES - 1 ? medias.length - MAX_TILES : undefined} />
        </Touchable>
      ))}
    </MediaPanel>
  )
})

export const MediaPanel = ({children}: {children: ReactNode}) => (
  <View style={styles.panel}>
    {advice}
    <View style={styles.row}>{children}</View>
  </View>
)

interface MediaTileProps {
  media: ProMedia
  /** Only for the last tile, which has no play icon: how many more pictures there are. */
  more?: number
}

export const MediaTile = ({media: {thumbnailUrl, mediaUrl, mediaType}, more}: MediaTileProps) => (
  <View style={styles.tile}>
    <CachedImage source={{uri: thumbnailUrl || mediaUrl}} style={styles.picture} />
    {more === undefined && SHOW_PLAY_ICON_MEDIA_TYPE.includes(mediaType) && playSign}
    {!!more && (
      <View style={[styles.over, styles.dark]}>
        <Text style={styles.more}>+{more}</Text>
      </View>
    )}
  </View>
)

/** Horizontal space around the tiles: the list, the card with its border, and the panel. */
const MARGINS = 2 * (16 + 16 + 1 + 16)
const GAP = 8
const side = Math.floor((WIDTH - MARGINS - MAX_TILES * GAP) / (MAX_TILES + 1))

const styles = StyleSheet.create({
  panel: {padding: 16, rowGap: 8, borderRadius: 8, backgroundColor: colorTokens.grey5},
  text: typography.SmallLight,
  row: {flexDirection: 'row', columnGap: GAP},
  tile: {width: side, height: side, borderRadius: 8, overflow: 'hidden', backgroundColor: colorTokens.grey10},
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colorTokens.grey,
    backgroundColor: colorTokens.white,
  },
  picture: {width: '100%', height: '100%'},
  over: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  dark: {backgroundColor: colorTokens.black60},
  more: {...typography.Small, color: colorTokens.white},
})

// Shared by all cards, so that there is less to render when a long list reuses a card for another profile.
const advice = (
  <Text style={styles.text}>
    <Text style={typography.Small}>
      <FormattedMessage id="profileList.profileCard.mediaSection.uploadMedia" defaultMessage="上傳媒體檔案： " />
    </Text>
    <FormattedMessage
      id="profileList.profileCard.mediaSection.uploadMediaDescription"
      defaultMessage="上傳最少5個檔案，提升被聘用的機會。"
    />
  </Text>
)
const firstTile = (sign: ReactNode) => <View style={[styles.tile, styles.add]}>{sign}</View>
const addTile = firstTile(<PlusSVGIcon width={20} height={20} color={colorTokens.grey} />)
const fullTile = firstTile(<PlusSVGIcon width={20} height={20} color={colorTokens.grey20} />)
const savingTile = firstTile(<ActivityIndicator size="small" color={appColors.main} />)
const playSign = (
  <View style={styles.over}>
    <PlaySVGIcon width={20} height={20} color={colorTokens.white} />
  </View>
)
