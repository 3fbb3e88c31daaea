import {createContext, useMemo, useState} from 'react'
import type {ReactNode} from 'react'
import {navigationService} from '@/core'
import {useNextStep} from '../components/useNextStep'
import type {ProfileId} from '../requests'
import type {ProfileKey} from './completeness'
import {ProgressModal} from './ProgressModal'

interface Progress {
  profileId: ProfileId
  /** The language version that the sheet's button opens. */
  localeId: string
  validFields: readonly ProfileKey[]
  totalMediaUploaded: number
}

/** Opens the sheet that shows what a profile still lacks. All cards of the list share it. */
export const ProfileListContext = createContext({
  openProfileProgressModal: (_progress: Progress) => {},
  closeProfileProgressModal: () => {},
})

export function ProfileListProvider({children}: {children: ReactNode}) {
  const [isOpen, setIsOpen] = useState(false)
  const [progress, setProgress] = useState<Progress>()
  const nextStep = useNextStep()
  const value = useMemo(
    () => ({
      openProfileProgressModal: (opened: Progress) => {
        setProgress(opened)
        setIsOpen(true)
      },
      closeProfileProgressModal: () => setIsOpen(false),
    }),
    [],
  )

  const edit = () => {
    const {profileId, localeId} = progress ?? {}
    nextStep.runAfterClose(() =>
      navigationService.navigate({routeName: 'ProfileEdit', params: {profileId, defaultLocaleId: localeId}}),
    )
    setIsOpen(false)
  }
  return (
    <ProfileListContext value={value}>
      {children}
      <ProgressModal
        visible={isOpen}
        validFields={progress?.validFields}
        totalMediaUploaded={progress?.totalMediaUploaded}
        onToEditPress={edit}
        onClose={value.closeProfileProgressModal}
        onCloseAnimationEnd={nextStep.onClosed}
      />
    </ProfileListContext>
  )
}
