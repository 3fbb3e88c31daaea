import {useEffect} from 'react'
import {clearProfileForm, clearSetup, useAppDispatch} from '@/core'
import {openProfileForm, openProfileList} from './actions'

let screens = 0

/**
 * The screen holds the one profile that is created or edited, and leaves nothing of it behind. When stacks
 * change, a former screen may close after the next has opened: it then clears nothing.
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
