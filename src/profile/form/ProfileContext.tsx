import {createContext, useMemo, useState} from 'react'
import type {ReactNode} from 'react'
import {useForm} from 'react-final-form'
import {useStableCallback} from '@/Component/hooks'
import {clock} from '@/platform/clock'
import type {ProfileFormValues} from '../formValues'
import {SaveDraftConfirmModal} from './bars/SaveDraftConfirmModal'

/** Functions of the surrounding screen that the pages of a profile's form can call. */
export const ProfileContext = createContext({saveDraft: () => {}})

/** Lets the sheet close before the loading overlay covers the screen. */
const SAVE_DELAY = 350

interface ProfileProviderProps {
  children: ReactNode
  /** `saveDraft` saves the values as a draft. Anything else is passed on to the pages. */
  extraValues: {saveDraft: (values: ProfileFormValues) => void}
}

/** Asks for confirmation before a draft is saved. It has to be inside the form. */
export function ProfileProvider({children, extraValues}: ProfileProviderProps) {
  const form = useForm<ProfileFormValues>()
  const [isAsking, setIsAsking] = useState(false)
  const askToConfirm = useStableCallback(() => setIsAsking(true))
  const value = useMemo(() => ({...extraValues, saveDraft: askToConfirm}), [extraValues, askToConfirm])

  const confirm = () => {
    const {values} = form.getState()
    setIsAsking(false)
    clock.after(SAVE_DELAY, () => extraValues.saveDraft(values))
  }
  return (
    <ProfileContext value={value}>
      {children}
      <SaveDraftConfirmModal visible={isAsking} onCancel={() => setIsAsking(false)} onConfirm={confirm} />
    </ProfileContext>
  )
}
