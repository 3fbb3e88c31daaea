import {useEffect, useRef, useState} from 'react'
import {useTurnsTrue} from '@/Component/hooks'
import {createPriceItem, isSessionOver, triggerError, updatePriceItem, useAppDispatch, useAppSelector} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {readAgain} from '../../actions'
import type {ProfileId} from '../../requests'
import {dataOfItem} from './priceItem'
import type {PriceItemValues} from './priceItem'

/** Saves what a sheet holds. It closes once the back end has it, and stays with what was typed when that failed. */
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
  // A closed sheet hears of what others save, too.
  useTurnsTrue(!isSaving, () => {
    if (!visible) return
    if (isSaved) onClose()
    // The app's own dialog leads to signing in.
    else if (isSessionOver(error)) dispatch(triggerError(error))
    else setHasFailed(true)
  })

  return {
    isSaving,
    errorBox: {visible: hasFailed, error, onClose: () => setHasFailed(false)},
    /** Whoever closes the sheet while it saves would not learn of a failure. */
    close: () => {
      if (isSaving) return
      onClose()
      if (sentAs.current.length) dispatch(readAgain())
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
