import {useEffect} from 'react'
import {clearProfileForm, clearSetup, useAppDispatch} from '@/core'
import {openProfileForm, openProfileList} from './actions'

let screens = 0

/**
 * Makes a screen the owner of the profile that is being created or edited, and clears it when the screen closes. If
 * another screen has become the owner by then, nothing is cleared.
 */
export function useProfileForm(): void {
  const dispatch = useAppDispatch()
  useEffect(() => {
    const owner = ++screens
    dispatch(openProfileForm(owner))
    return () => void dispatch(clearProfileForm(owner))
  }, [dispatch])
}

/** The same for the screen that shows the pro's list of profiles. */
export function useProfileList(): void {
  const dispatch = useAppDispatch()
  useEffect(() => {
    const owner = ++screens
    dispatch(openProfileList(owner))
    return () => void dispatch(clearSetup(owner))
  }, [dispatch])
}
