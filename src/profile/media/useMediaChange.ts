import {useEffect, useMemo, useRef, useState} from 'react'
import {useIsMounted} from '@/Component/hooks'
import {useInUse} from '@/Component/layers/ModalLayer'
import {watchUserChange} from '@/core'
import {keyOfMedias, withMediaChange} from '../listChange'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia} from '../requests'
import {unsavedMedias} from './unsavedMedias'
import {openMediaEditor, useSaveMedias} from './useSaveMedias'

export interface MediaChangeOptions {
  profileId: ProfileId
  /** Unsaved changes from an earlier visit, or from the profile list. */
  unsaved?: MediaChange
  /** The photos as the back end has them. */
  stored: readonly ProMedia[]
  isSaving: boolean
  onSaved: (medias: readonly ProMedia[]) => void
}

/** The photos in the editor: those on the back end, with the pro's changes. `save` sends all changes together. */
export function useMediaChange({profileId, unsaved, stored, isSaving, onSaved}: MediaChangeOptions) {
  const [change, setChange] = useState(unsaved)
  useInUse(change !== undefined)
  // The unsaved changes are applied to the stored photos, which may change meanwhile.
  const medias = useMemo(() => (change ? withMediaChange(stored, change) : stored), [stored, change])
  const setMedias = (next: readonly ProMedia[]) => setChange({former: stored, next, tried: change?.tried})
  useEffect(() => void unsavedMedias.keep(profileId, change), [profileId, change])
  const saveMedias = useSaveMedias(profileId)
  const isOpen = useIsMounted()
  /** The change that is being saved. */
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
      onErrorClosed() {
        if (isOpen.current) return
        void unsavedMedias.keep(profileId, saved)
        openMediaEditor(profileId)
      },
    })
  }
  /** Changes that are being saved don't count. */
  const hasUnsaved = () => keyOfMedias(medias) !== keyOfMedias(sent.current?.next ?? stored)
  return {medias, setMedias, save, hasUnsaved}
}
