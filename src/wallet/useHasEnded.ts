import {useState} from 'react'

/** True once a request has ended while the component was mounted, whether it succeeded or not. */
export function useHasEnded(isRunning: boolean): boolean {
  const [status, setStatus] = useState<'waiting' | 'running' | 'ended'>(isRunning ? 'running' : 'waiting')
  if (isRunning && status === 'waiting') setStatus('running')
  if (!isRunning && status === 'running') setStatus('ended')
  return status === 'ended'
}
