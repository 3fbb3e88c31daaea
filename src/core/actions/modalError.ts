import {clock} from '@/platform/clock'
import type {ShownError} from './requestTypes'

export const TRIGGER_MODAL_ERROR = 'TRIGGER_MODAL_ERROR'
export const TRIGGER_MODAL_FB_ERROR = 'TRIGGER_MODAL_FB_ERROR'
export const CLEAR_MODAL_ERROR = 'CLEAR_MODAL_ERROR'
export const SHOW_NEXT_ERROR = 'SHOW_NEXT_ERROR'

/** Shows an error in the global error dialog, after those already waiting. `callback` runs when the pro closes it. */
export const triggerError = (error: ShownError | undefined, callback?: () => void) =>
  ({
    type: TRIGGER_MODAL_ERROR,
    error,
    callback,
  }) as const
export const triggerFBError = (error: ShownError | undefined) => ({type: TRIGGER_MODAL_FB_ERROR, error}) as const
export const clearModalError = () => ({type: CLEAR_MODAL_ERROR, at: clock.now()}) as const
/** Opens the error dialog again for the next waiting error. */
export const showNextError = () => ({type: SHOW_NEXT_ERROR}) as const
