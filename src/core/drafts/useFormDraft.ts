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
  /** The fields that say something else than at the start, with those that say nothing without them. */
  changedFields: (values: Draft, start: Draft) => readonly string[]
}

interface KeptField {
  /** Null where it was emptied. */
  typed: unknown
  /** What the record said then. */
  before: unknown
}

function changesIn(
  form: FormApi,
  changedFields: FormDraftOptions['changedFields'],
): Record<string, KeptField> | undefined {
  const {values, initialValues: start = {}} = form.getState()
  const names = changedFields(values, start)
  return names.length
    ? Object.fromEntries(names.map(name => [name, {typed: values[name] ?? null, before: start[name]}]))
    : undefined
}

/** What the record says anew since then is not written over. */
function fillIn(form: FormApi, draft: Record<string, KeptField>, changedFields: FormDraftOptions['changedFields']) {
  const {initialValues: start = {}} = form.getState()
  const fields = Object.entries(draft)
  const renewed = changedFields(start, {
    ...start,
    ...Object.fromEntries(fields.map(([name, {before}]) => [name, before])),
  })
  form.batch(() =>
    fields.forEach(([name, {typed}]) => {
      if (!renewed.includes(name)) form.change(name, typed ?? undefined)
    }),
  )
}

/** Fills a form with what was left half-written, and keeps what is typed from then on. */
export function useFormDraft({form, id, isOver = false, endsWithForm = false, changedFields}: FormDraftOptions): void {
  const readChanges = useEffectEvent(() => changesIn(form, changedFields))
  const fill = useEffectEvent((draft: Draft) => fillIn(form, draft as Record<string, KeptField>, changedFields))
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
    void formDrafts.find(id).then(draft => {
      if (hasLeft) return
      if (draft && !readChanges()) fill(draft)
      release = form.subscribe(
        () => {
          writer ??= sessionOwner.get()
          cancelKeeping?.()
          cancelKeeping = clock.after(appState.current() === 'active' ? REST_MS : 0, keep)
        },
        {values: true},
      )
    })
    // From there on a phone may end the app without a word.
    const releaseState = appState.onChange(status => {
      if (status !== 'active') keepNow()
    })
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
