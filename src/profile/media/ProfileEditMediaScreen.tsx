import {useEffect, useMemo, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {useIsOpen, useSteady} from '@/Component/hooks'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {colorTokens} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {formDrafts, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {mapImagesForViewer, stillOf, usePictureViewer} from '@/pro-page/sections'
import {MediaEditForm} from '../components/MediaEditForm'
import {TileScreen} from '../components/TileScreen'
import {useLayer} from '../components/useLayer'
import {textOfMedias, withMediaChange} from '../listChange'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia} from '../requests'
import {selectIsSavingMediaOf, selectMediasOf} from '../selectors'
import {DeleteMediaSheet} from './DeleteMediaSheet'
import {MediaCard} from './MediaCard'
import {openUnsaved, useSaveMedias} from './useSaveMedias'

interface ProfileEditMediaParams {
  profileId: ProfileId
  /** A change that could not be saved, to go on with. */
  unsaved?: MediaChange
}

const MOST_MEDIA = 30

/** The photos and videos of a profile. Nothing holds before it is saved, then all of it. */
export function ProfileEditMediaScreen({navigation, route}: ScreenProps<ProfileEditMediaParams>) {
  const {profileId, unsaved} = route.params
  const stored = useAppSelector(selectMediasOf(profileId))
  const isSaving = useAppSelector(selectIsSavingMediaOf(profileId))
  // Photos that are on their way belong to the list, too.
  const [isSettled, setIsSettled] = useState(!isSaving)
  if (!isSettled && !isSaving) setIsSettled(true)
  return isSettled && (stored || unsaved)
    ? <MediaEditor profileId={profileId} unsaved={unsaved} stored={stored} isSaving={isSaving} onBack={navigation.goBack} />
    : (
      <View style={styles.screen}>
        <Header title={title} leftIconButtonType={{type: 'back', onPress: navigation.goBack}} />
        <EntryLoading fullscreen position="center" />
      </View>
    )
}

interface MediaEditorProps {
  profileId: ProfileId
  unsaved?: MediaChange
  /** What the profile holds; unknown while its list has not come. */
  stored?: readonly ProMedia[]
  isSaving: boolean
  onBack: () => void
}

const noMedias: readonly ProMedia[] = []

/** What was changed lies over what the profile holds, whatever arrives there meanwhile. */
function useMedias(stored: readonly ProMedia[] | undefined, ...unsaved: (MediaChange | undefined)[]) {
  // The list may have closed by the time that its photos wait here.
  const [known, setKnown] = useState(stored ?? unsaved.find(Boolean)?.former ?? noMedias)
  if (stored && stored !== known) setKnown(stored)
  const [change, setChange] = useState<MediaChange>()
  const medias = useMemo(() => (change ? withMediaChange(known, change) : known), [known, change])
  const setMedias = (next: readonly ProMedia[], tried = change?.tried) => setChange({former: known, next, tried})
  const [taken, setTaken] = useState<readonly MediaChange[]>([])
  const next = unsaved.find(one => one && !taken.includes(one))
  if (next) {
    setTaken([...taken, next])
    setMedias(withMediaChange(medias, next), [...change?.tried ?? [], ...next.tried ?? []])
  }
  /** What is sent now may arrive without an answer. */
  const send = (): MediaChange => {
    const sent = {former: known, next: medias, tried: [...change?.tried ?? [], ...medias]}
    setChange(sent)
    return sent
  }
  const settle = (saved: MediaChange) => {
    setKnown(saved.next)
    setChange(current => (current === saved ? undefined : current))
  }
  return {known, medias, change, setMedias, send, settle}
}

/** What was done before a phone ended the app. */
function useLeftChange(draftId: string) {
  const [left, setLeft] = useState<{change?: MediaChange}>()
  useEffect(() => {
    void formDrafts.find(draftId, true).then(draft => setLeft({change: draft as MediaChange | undefined}))
  }, [draftId])
  return left
}

function MediaEditor({profileId, unsaved, stored, isSaving, onBack}: MediaEditorProps) {
  // Not by language: both show the same photos.
  const draftId = `medias-${profileId}`
  const left = useLeftChange(draftId)
  const {known, medias, change: unsavedChange, setMedias, send, settle} = useMedias(stored, unsaved, left?.change)
  useEffect(() => {
    if (left) void formDrafts.keep(draftId, unsavedChange && {...unsavedChange})
  }, [left, draftId, unsavedChange])
  const saveMedias = useSaveMedias(profileId)
  const isOpen = useIsOpen()
  const sent = useRef<readonly ProMedia[]>(undefined)
  // What is still being saved as the editor closes is kept until that has ended.
  useEffect(() => () => { if (!sent.current) void formDrafts.keep(draftId) }, [draftId])
  const save = () => {
    const change = send()
    sent.current = medias
    const end = () => {
      sent.current = undefined
      if (!isOpen.current) void formDrafts.keep(draftId)
    }
    saveMedias(change, {
      onSaved() {
        end()
        settle(change)
      },
      onFailureRead() {
        end()
        if (!isOpen.current) openUnsaved(profileId, change)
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
      tip={<FormattedMessage id="profile.mediaForms.mediaMaximumUploadTip" defaultMessage="最少上傳5張照片/影片，最多30。" />}
      items={medias}
      renderTile={(media, position, isFirst) => (
        <MediaCard media={media} position={position} showCoverTag={isFirst} onOpenPreview={preview} onEditPress={edit} onDeletePress={askToDelete} />
      )}
      onSort={setMedias}
      add={{
        type: 'media', limit: room, disabled: room <= 0 || isSaving, onAdd: added => setMedias([...medias, ...added]),
        label: <FormattedMessage id="editProfile.profileEditMedia.add" defaultMessage="新增" />,
      }}
      save={{
        isSaving, onPress: save,
        label: <FormattedMessage id="editProfile.profileEditMedia.save" defaultMessage="儲存" />,
      }}
      onBack={onBack}
      hasUnsaved={() => textOfMedias(medias) !== textOfMedias(sent.current ?? known)}
    >
      <SlideLayer visible={captioned.isOpen} onBack={captioned.close}>
        {item && (
          <MediaEditForm title={title} type="media" id={item.id} subject={item.subject} imageUrl={stillOf(item)}
            isCover={item.id === medias[0]?.id} isVideo={item.mediaType === 'VIDEO'} onClose={captioned.close}
            onSave={({id, subject}) => {
              setMedias(medias.map(media => media.id === id ? {...media, subject} : media))
              captioned.close()
            }} />
        )}
      </SlideLayer>
      <DeleteMediaSheet visible={unwanted.isOpen} onClose={unwanted.close} onDelete={() => {
        const gone = currentOf(unwanted.item)
        setMedias(medias.filter(media => media !== gone))
        unwanted.close()
      }} />
      {viewer}
    </TileScreen>
  )
}

const title = <FormattedMessage id="editProfile.profileEditMedia.header" defaultMessage="相片及影片" />

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
