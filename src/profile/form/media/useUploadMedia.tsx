import {useRef, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {useIsMounted} from '@/Component/hooks'
import {lackedSession, triggerError, UploadError, useAppDispatch} from '@/core'
import type {ProMedia} from '../../requests'
import {uploadMedia} from './uploadMedia'
import type {PickedItem, StoredFiles} from './uploadMedia'

const uploadFailed = <FormattedMessage id="common.uploadFail" defaultMessage="上傳失敗" />

/** Uploads the files. After a failure, the next attempt sends only what is missing. A closed form gets no result. */
export function useUploadMedia(onDone: (medias: ProMedia[]) => void) {
  const dispatch = useAppDispatch()
  const [isUploading, setIsUploading] = useState(false)
  const [failure, setFailure] = useState<Displayable>()
  const isBusy = useRef(false)
  const isOpen = useIsMounted()
  const [stored] = useState<StoredFiles>(() => new Map())

  const upload = async (items: readonly PickedItem[]) => {
    if (isBusy.current) return
    isBusy.current = true
    setIsUploading(true)
    try {
      const medias = await uploadMedia(items, stored)
      if (isOpen.current) onDone(medias)
    } catch (error) {
      const {reason, requestError} = error instanceof UploadError ? error : {}
      if (lackedSession(requestError)) dispatch(triggerError(requestError))
      else setFailure(reason || uploadFailed)
      isBusy.current = false
      setIsUploading(false)
    }
  }
  return {isUploading, failure, closeFailure: () => setFailure(undefined), upload}
}
