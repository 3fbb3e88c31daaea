import {useState} from 'react'

/** True once something that ran while the screen was open has ended, whatever came of it. */
export function useHasEnded(isRunning: boolean): boolean {
  const [status, setStatus] = useState<'waiting' | 'running' | 'ended'>(isRunning ? 'running' : 'waiting')
  if (isRunning && status === 'waiting') setStatus('running')
  if (!isRunning && status === 'running') setStatus('ended')
  return status === 'ended'
}
