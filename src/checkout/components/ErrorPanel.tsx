import {useEffect, useState} from 'react'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {clock} from '@/platform/clock'
import type {ServerError} from '../bill/useBillState'

interface ErrorPanelProps {
  errors: ServerError
  updateError: (error: ServerError) => void
}

/** The checkout's error dialog. */
export function ErrorPanel({errors, updateError}: ErrorPanelProps) {
  const [shown, setShown] = useState<ServerError>()
  useEffect(() => {
    if (!errors.errorMessage) {
      setShown(undefined)
      return
    }
    const show = () => setShown(errors)
    return errors.deplay ? clock.after(errors.deplay, show) : clock.afterInteractions(show)
  }, [errors])
  return <ErrorDialog visible={shown !== undefined} errors={shown} onClose={() => updateError({})} />
}
