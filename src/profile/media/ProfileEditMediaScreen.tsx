import {useEffect, useMemo, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {useIsOpen, useSteady} from '@/Component/hooks'
import {useInUse} from '@/Component/layers/ModalLayer'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {colorTokens} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {notePerson, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {mapImagesForViewer, stillOf, usePictureViewer} from '@/pro-page/sections'
import {MediaEditForm} from '../components/MediaEditForm'
import {TileScreen} from '../components/TileScreen'
import {useLayer} from '../components/useLayer'
import {MOST_MEDIA} from '../list/completeness'
import {textOfMedias, withMediaChange} from '../listChange'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia} from '../requests'
import {selectIsSavingMediaOf, selectMediasOf} from '../selectors'
import {DeleteMediaSheet} from './DeleteMediaSheet'
import {MediaCard} from './MediaCard'
import {unsavedMedias} from './unsavedMedias'
import {openEditor, useSaveMedias} from './useSaveMedias'

/** The photos and videos of a profile. Nothing holds before it is saved, then all of it. */
export function ProfileEditMediaScreen({navigation, route}: ScreenProps<{profileId: ProfileId}>) {
  const {profileId} = route.params
  const stored = useAppSelector(selectMediasOf(profileId))
  const isSaving = useAppSelector(selectIsSavingMediaOf(profileId))
  const [left, setLeft] = useState<{change?: MediaChange}>()
  useEffect(() => {
    // Photos that are on their way belong to the list, too.
    if (!isSaving && !left) void unsavedMedias.find(profileId).then(change => setLeft({change}))
  }, [isSaving, left, profileId])
  // The list may have closed by the time that its photos wait here.
  const [saved, setSaved] = useState<readonly ProMedia[]>()
  const known = stored ?? saved ?? left?.change?.former
  return left && known ? (
    <MediaEditor
      profileId={profileId}
      left={left.change}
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
  /** What was done before and is not saved. */
  left?: MediaChange
  /** What the profile holds. */
  stored: readonly ProMedia[]
  isSaving: boolean
  onSaved: (medias: readonly ProMedia[]) => void
  onBack: () => void
}

function MediaEditor({profileId, left, stored, isSaving, onSaved, onBack}: MediaEditorProps) {
  const [change, setChange] = useState(left)
  useInUse(change !== undefined)
  // What was changed lies over what the profile holds, whatever arrives there meanwhile.
  const medias = useMemo(() => (change ? withMediaChange(stored, change) : stored), [stored, change])
  const setMedias = (next: readonly ProMedia[]) => setChange({former: stored, next, tried: change?.tried})
  useEffect(() => void unsavedMedias.keep(profileId, change), [profileId, change])
  const saveMedias = useSaveMedias(profileId)
  const isOpen = useIsOpen()
  const sent = useRef<MediaChange>(undefined)
  useEffect(() => {
    if (!isSaving) sent.current = undefined
  }, [isSaving])
  const [isOthers] = useState(notePerson)
  // Whoever goes back gives up all but what is still being saved.
  useEffect(
    () => () => {
      if (!isOthers()) void unsavedMedias.keep(profileId, sent.current)
    },
    [profileId, isOthers],
  )
  const save = () => {
    // It may arrive without an answer.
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
  const captioned = useLayer<ProMedia>()
  const unwanted = useLayer<ProMedia>()
  const [viewer, openViewer] = usePictureViewer(medias.map(mapImagesForViewer))

  const preview = useSteady((id: ProMedia['id']) => openViewer(medias.findIndex(media => media.id === id)))
  const edit = useSteady(captioned.open)
  const askToDelete = useSteady(unwanted.open)
  const room = MOST_MEDIA - medias.length
  /** A photo that has just been saved may get another id while its sheet is open. */
  const currentOf = (item: ProMedia | undefined) =>
    medias.find(({id}) => id === item?.id) ?? medias.find(({mediaUrl}) => mediaUrl === item?.mediaUrl) ?? item
  const item = currentOf(captioned.item)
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
      <SlideLayer visible={captioned.isOpen} onBack={captioned.close}>
        {item && (
          <MediaEditForm
            title={title}
            type="media"
            id={item.id}
            subject={item.subject}
            imageUrl={stillOf(item)}
            isCover={item.id === medias[0]?.id}
            isVideo={item.mediaType === 'VIDEO'}
            onClose={captioned.close}
            onSave={({id, subject}) => {
              setMedias(medias.map(media => (media.id === id ? {...media, subject} : media)))
              captioned.close()
            }}
          />
        )}
      </SlideLayer>
      <DeleteMediaSheet
        visible={unwanted.isOpen}
        onClose={unwanted.close}
        onDelete={() => {
          const gone = currentOf(unwanted.item)
          setMedias(medias.filter(media => media !== gone))
          unwanted.close()
        }}
      />
      {viewer}
    </TileScreen>
  )
}

const title = <FormattedMessage id="editProfile.profileEditMedia.header" defaultMessage="相片及影片" />

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
