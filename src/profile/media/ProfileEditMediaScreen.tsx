import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {useStableCallback} from '@/Component/hooks'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {colorTokens} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {mapImagesForViewer, thumbnailUrlOf, usePictureViewer} from '@/pro-page/sections'
import {MediaEditForm} from '../components/MediaEditForm'
import {TileScreen} from '../components/TileScreen'
import {useLayer} from '../components/useLayer'
import {MAX_MEDIA} from '../list/completeness'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia} from '../requests'
import {selectIsSavingMediaOf, selectMediasOf} from '../selectors'
import {DeleteMediaSheet} from './DeleteMediaSheet'
import {MediaCard} from './MediaCard'
import {unsavedMedias} from './unsavedMedias'
import {useMediaChange} from './useMediaChange'
import type {MediaChangeOptions} from './useMediaChange'

/** Edits the photos and videos of a profile. All changes are saved together, at the end. */
export function ProfileEditMediaScreen({navigation, route}: ScreenProps<{profileId: ProfileId}>) {
  const {profileId} = route.params
  const stored = useAppSelector(selectMediasOf(profileId))
  const isSaving = useAppSelector(selectIsSavingMediaOf(profileId))
  const [unsaved, setUnsaved] = useState<{change?: MediaChange}>()
  useEffect(() => {
    // Waits for a save that is in flight, since its photos belong to the list too.
    if (!isSaving && !unsaved) void unsavedMedias.find(profileId).then(change => setUnsaved({change}))
  }, [isSaving, unsaved, profileId])
  // The photos as last saved here: if the profile list has closed, the store no longer has them.
  const [saved, setSaved] = useState<readonly ProMedia[]>()
  const medias = stored ?? saved ?? unsaved?.change?.former
  return unsaved && medias ? (
    <MediaEditor
      profileId={profileId}
      unsaved={unsaved.change}
      stored={medias}
      isSaving={isSaving}
      onSaved={setSaved}
      onBack={navigation.goBack}
    />
  ) : (
    <View style={styles.screen}>
      <Header title={title} leftIconButtonType={{type: 'back', onPress: navigation.goBack}} />
      <EntryLoading fullscreen position="center" />
    </View>
  )
}

interface MediaEditorProps extends MediaChangeOptions {
  onBack: () => void
}

function MediaEditor({onBack, ...changeOptions}: MediaEditorProps) {
  const {isSaving} = changeOptions
  const {medias, setMedias, save, hasUnsaved} = useMediaChange(changeOptions)
  const editing = useLayer<ProMedia>()
  const deletion = useLayer<ProMedia>()
  const [viewer, openViewer] = usePictureViewer(medias.map(mapImagesForViewer))

  const preview = useStableCallback((id: ProMedia['id']) => openViewer(medias.findIndex(media => media.id === id)))
  const edit = useStableCallback(editing.open)
  const askToDelete = useStableCallback(deletion.open)
  const room = MAX_MEDIA - medias.length
  /** A photo that has just been saved may get another id while its sheet is open. */
  const currentOf = (item: ProMedia | undefined) =>
    medias.find(({id}) => id === item?.id) ?? medias.find(({mediaUrl}) => mediaUrl === item?.mediaUrl) ?? item
  const item = currentOf(editing.item)
  return (
    <TileScreen
      title={title}
      tip={
        <FormattedMessage
          id="profile.mediaForms.mediaMaximumUploadTip"
          defaultMessage="最少上傳5張照片/影片，最多30。"
        />
      }
      items={medias}
      renderTile={(media, position, isFirst) => (
        <MediaCard
          media={media}
          position={position}
          showCoverTag={isFirst}
          onOpenPreview={preview}
          onEditPress={edit}
          onDeletePress={askToDelete}
        />
      )}
      onSort={setMedias}
      add={{
        type: 'media',
        limit: room,
        disabled: room <= 0 || isSaving,
        onAdd: added => setMedias([...medias, ...added]),
        label: <FormattedMessage id="editProfile.profileEditMedia.add" defaultMessage="新增" />,
      }}
      save={{
        isSaving,
        onPress: save,
        label: <FormattedMessage id="editProfile.profileEditMedia.save" defaultMessage="儲存" />,
      }}
      onBack={onBack}
      hasUnsaved={hasUnsaved}
    >
      <SlideLayer visible={editing.isOpen} onBack={editing.close}>
        {item && (
          <MediaEditForm
            title={title}
            type="media"
            id={item.id}
            subject={item.subject}
            imageUrl={thumbnailUrlOf(item)}
            isCover={item.id === medias[0]?.id}
            isVideo={item.mediaType === 'VIDEO'}
            onClose={editing.close}
            onSave={({id, subject}) => {
              setMedias(medias.map(media => (media.id === id ? {...media, subject} : media)))
              editing.close()
            }}
          />
        )}
      </SlideLayer>
      <DeleteMediaSheet
        visible={deletion.isOpen}
        onClose={deletion.close}
        onDelete={() => {
          const deleted = currentOf(deletion.item)
          setMedias(medias.filter(media => media !== deleted))
          deletion.close()
        }}
      />
      {viewer}
    </TileScreen>
  )
}

const title = <FormattedMessage id="editProfile.profileEditMedia.header" defaultMessage="相片及影片" />

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
