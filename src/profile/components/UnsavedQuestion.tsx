import {UnsavedDialog} from './UnsavedDialog'
import {useLeaveGuard} from './useLeaveGuard'

const nothing = () => ''

/** Stands on an editing screen: nobody leaves it with something unsaved, or a sheet's text, without being asked. */
export function UnsavedQuestion({tellUnsaved = nothing}: {tellUnsaved?: () => string}) {
  const {isAsking, stay, leave} = useLeaveGuard(tellUnsaved)
  return <UnsavedDialog visible={isAsking} onStay={stay} onLeave={leave} />
}
