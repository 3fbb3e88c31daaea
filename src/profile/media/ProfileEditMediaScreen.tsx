import {useEffect, useMemo, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {useIsMounted, useStableCallback} from '@/Component/hooks'
import {useInUse} from '@/Component/layers/ModalLayer'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {colorTokens} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {watchUserChange, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {mapImagesForViewer, thumbnailUrlOf, usePictureViewer} from '@/pro-page/sections'
import {MediaEditForm} from '../components/MediaEditForm'
import {TileScreen} from '../components/TileScreen'
import {useLayer} from '../components/useLayer'
import {MAX_MEDIA} from '../list/completeness'
import {textOfMedias, withMediaChange} from '../listChange'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia} from '../requests'
import {selectIsSavingMediaOf, selectMediasOf} from '../selectors'
import {DeleteMediaSheet} from './DeleteMediaSheet'
import {MediaCard} from './MediaCard'
import {unsavedMedias} from './unsavedMedias'
import {openEditor, useSaveMedias} from './useSaveMedias'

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
  const known = stored ?? saved ?? unsaved?.change?.former
  return unsaved && known ? (
    <MediaEditor
      profileId={profileId}
      unsaved={unsaved.change}
      stored={known}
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

interface MediaEditorProps {
  profileId: ProfileId
  /** Unsaved changes from an earlier visit, or from the profile list. */
  unsaved?: MediaChange
  /** The photos as the back end has them. */
  stored: readonly ProMedia[]
  isSaving: boolean
  onSaved: (medias: readonly ProMedia[]) => void
  onBack: () => void
}

function MediaEditor({profileId, unsaved, stored, isSaving, onSaved, onBack}: MediaEditorProps) {
  const [change, setChange] = useState(unsaved)
  useInUse(change !== undefined)
  // The unsaved changes are applied to the stored photos, which may change meanwhile.
  const medias = useMemo(() => (change ? withMediaChange(stored, change) : stored), [stored, change])
  const setMedias = (next: readonly ProMedia[]) => setChange({former: stored, next, tried: change?.tried})
  useEffect(() => void unsavedMedias.keep(profileId, change), [profileId, change])
  const saveMedias = useSaveMedias(profileId)
  const isOpen = useIsMounted()
  const sent = useRef<MediaChange>(undefined)
  useEffect(() => {
    if (!isSaving) sent.current = undefined
  }, [isSaving])
  const [hasNewUser] = useState(watchUserChange)
  // Going back discards the changes, except those that are still being saved.
  useEffect(
    () => () => {
      if (!hasNewUser()) void unsavedMedias.keep(profileId, sent.current)
    },
    [profileId, hasNewUser],
  )
  const save = () => {
    // From now on the photos count as tried: they may be stored even if no reply comes.
    const saved: MediaChange = {former: stored, next: medias, tried: [...(change?.tried ?? []), ...medias]}
    setChange(saved)
    sent.current = saved
    saveMedias(saved, {
      onSaved() {
        onSaved(medias)
        setChange(current => (current === saved ? undefined : current))
        if (!isOpen.current) void unsavedMedias.keep(profileId)
      },
      onFailureRead() {
        if (isOpen.current) return
        void unsavedMedias.keep(profileId, saved)
        openEditor(profileId)
      },
    })
  }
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
      hasUnsaved={() => textOfMedias(medias) !== textOfMedias(sent.current?.next ?? stored)}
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
          const gone = currentOf(deletion.item)
          setMedias(medias.filter(media => media !== gone))
          deletion.close()
        }}
      />
      {viewer}
    </TileScreen>
  )
}

const title = <FormattedMessage id="editProfile.profileEditMedia.header" defaultMessage="相片及影片" />

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
