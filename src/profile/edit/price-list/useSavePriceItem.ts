import {useEffect, useRef, useState} from 'react'
import {useOnTurnTrue} from '@/Component/hooks'
import {createPriceItem, lackedSession, triggerError, updatePriceItem, useAppDispatch, useAppSelector} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {refetchProfile} from '../../actions'
import type {ProfileId} from '../../requests'
import {dataOfItem} from './priceItem'
import type {PriceItemValues} from './priceItem'

/** Saves the item in a sheet. The sheet closes on success; on failure it stays open with the typed text. */
export function useSavePriceItem({
  visible,
  profileId,
  onClose,
}: {
  visible: boolean
  profileId?: ProfileId
  onClose: () => void
}) {
  const dispatch = useAppDispatch()
  const isSaving = useAppSelector(state => state.supplier.profile.updatingPriceItem)
  const isSaved = useAppSelector(state => state.supplier.profile.updatedPriceItem)
  const error = useAppSelector(state => state.supplier.profile.updatePriceItemError)
  const [hasFailed, setHasFailed] = useState(false)
  /** The subjects under which this item was sent so far. */
  const sentAs = useRef<unknown[]>([])
  useEffect(() => {
    if (visible) sentAs.current = []
  }, [visible])
  // Also runs after saves elsewhere, which a closed sheet ignores.
  useOnTurnTrue(!isSaving, () => {
    if (!visible) return
    if (isSaved) onClose()
    // Unlike the sheet's error box, the app's error dialog has a button to sign in.
    else if (lackedSession(error)) dispatch(triggerError(error))
    else setHasFailed(true)
  })

  return {
    isSaving,
    errorBox: {visible: hasFailed, error, onClose: () => setHasFailed(false)},
    /** Not during a save: the pro would not see it fail. */
    close: () => {
      if (isSaving) return
      onClose()
      // A save that failed may have been stored anyway.
      if (sentAs.current.length) dispatch(refetchProfile())
    },
    save: (values: PriceItemValues) => {
      if (isSaving) return
      keyboard.dismiss()
      const data = dataOfItem(values)
      if (values.id !== undefined) dispatch(updatePriceItem(values.id, data))
      else if (profileId !== undefined) dispatch(createPriceItem(profileId, data, sentAs.current))
      sentAs.current = [...sentAs.current, data.subject]
    },
  }
}
