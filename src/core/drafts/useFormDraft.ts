import type {FormApi} from 'final-form'
import {useEffect, useEffectEvent} from 'react'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import {sessionOwner} from '../session/owner'
import {formDrafts} from './drafts'
import type {Draft} from './drafts'

/** Typing need not wait for the device. */
const REST_MS = 500

interface FormDraftOptions {
  form: FormApi
  /** Tells the form of one record from all others. */
  id: string
  /** Sent, saved or given up: there is nothing to go back to. */
  isOver?: boolean
  /** Whoever closes the form has decided about it: the draft is for an app that ends over it. */
  endsWithForm?: boolean
  /** What was typed; nothing while the form is as it began. */
  changesIn: (form: FormApi) => Draft | undefined
  fillIn: (form: FormApi, draft: Draft) => void
}

/** Fills a form with what was left half-written, and keeps what is typed from then on. */
export function useFormDraft({form, id, isOver = false, endsWithForm = false, changesIn, fillIn}: FormDraftOptions): void {
  const readChanges = useEffectEvent(() => changesIn(form))
  const fill = useEffectEvent((draft: Draft) => fillIn(form, draft))
  useEffect(() => {
    if (isOver) return void formDrafts.keep(id)
    let hasLeft = false
    let release = () => undefined as void
    let cancelKeeping: (() => void) | undefined
    let writer: string | undefined
    const keep = () => {
      cancelKeeping = undefined
      // Somebody else may have signed in over this form.
      if (writer === sessionOwner.get()) void formDrafts.keep(id, readChanges())
    }
    const keepNow = () => {
      cancelKeeping?.()
      if (cancelKeeping) keep()
    }
    void formDrafts.find(id, endsWithForm).then(draft => {
      if (hasLeft) return
      if (draft && !readChanges()) fill(draft)
      release = form.subscribe(() => {
        writer ??= sessionOwner.get()
        cancelKeeping?.()
        cancelKeeping = clock.after(appState.current() === 'active' ? REST_MS : 0, keep)
      }, {values: true})
    })
    // From there on a phone may end the app without a word.
    const releaseState = appState.onChange(status => { if (status !== 'active') keepNow() })
    return () => {
      hasLeft = true
      release()
      releaseState()
      if (!endsWithForm) return keepNow()
      cancelKeeping?.()
      void formDrafts.keep(id)
    }
  }, [form, id, isOver, endsWithForm])
}
