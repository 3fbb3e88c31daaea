import {createContext, useMemo, useState} from 'react'
import type {ReactNode} from 'react'
import {useForm} from 'react-final-form'
import {useSteady} from '@/Component/hooks'
import {clock} from '@/platform/clock'
import type {ProfileFormValues} from '../formValues'
import {SaveDraftConfirmModal} from './bars/SaveDraftConfirmModal'

/** What the pages of a profile's form may ask of their host. */
export const ProfileContext = createContext({saveDraft: () => {}})

/** The sheet has mostly left by the time that the saving covers the screen. */
const SAVE_DELAY = 350

interface ProfileProviderProps {
  children: ReactNode
  /** `saveDraft` keeps the values as a draft; all else is handed on to the pages. */
  extraValues: {saveDraft: (values: ProfileFormValues) => void}
}

/** Stands inside the host's form and asks before a draft is saved. */
export function ProfileProvider({children, extraValues}: ProfileProviderProps) {
  const form = useForm<ProfileFormValues>()
  const [isAsking, setIsAsking] = useState(false)
  const ask = useSteady(() => setIsAsking(true))
  const value = useMemo(() => ({...extraValues, saveDraft: ask}), [extraValues, ask])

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
