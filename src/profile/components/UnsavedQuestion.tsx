import {UnsavedDialog} from './UnsavedDialog'
import {useLeaveGuard} from './useLeaveGuard'

/** Stands on an editing screen: nobody leaves it with something unsaved without being asked. */
export function UnsavedQuestion({hasUnsaved}: {hasUnsaved: () => boolean}) {
  const {isAsking, stay, leave} = useLeaveGuard(hasUnsaved)
  return <UnsavedDialog visible={isAsking} onStay={stay} onLeave={leave} />
}
