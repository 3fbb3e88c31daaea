import {UnsavedDialog} from '@/Component/layers/UnsavedDialog'
import {useLeaveGuard} from './useLeaveGuard'

interface UnsavedQuestionProps {
  /** The screen's own text that is not stored yet; an empty one for nothing. */
  tellUnsaved?: () => string
}

/** Stands on an editing screen: nobody leaves it, or a sheet over it, with something unsaved without being asked. */
export function UnsavedQuestion({tellUnsaved}: UnsavedQuestionProps) {
  const {isAsking, stay, leave} = useLeaveGuard(tellUnsaved)
  return <UnsavedDialog visible={isAsking} onStay={stay} onLeave={leave} />
}
