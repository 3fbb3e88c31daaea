import {useEffect} from 'react'
import {clearProfileForm, clearSetup, useAppDispatch} from '@/core'
import {openProfileForm, openProfileList} from './actions'

let lastOwner = 0

/**
 * Makes a screen the owner of the profile that is being created or edited, and clears it when the screen closes. If
 * another screen has become the owner meanwhile, nothing is cleared.
 */
export function useProfileFormOwner(): void {
  const dispatch = useAppDispatch()
  useEffect(() => {
    const owner = ++lastOwner
    dispatch(openProfileForm(owner))
    return () => void dispatch(clearProfileForm(owner))
  }, [dispatch])
}

/** The same for the screen that shows the pro's list of profiles. */
export function useProfileListOwner(): void {
  const dispatch = useAppDispatch()
  useEffect(() => {
    const owner = ++lastOwner
    dispatch(openProfileList(owner))
    return () => void dispatch(clearSetup(owner))
  }, [dispatch])
}
