import type {FormApi} from 'final-form'
import {useEffect, useEffectEvent} from 'react'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import {sessionOwner} from '../session/owner'
import {formDrafts} from './drafts'
import type {Draft} from './drafts'

const DEBOUNCE_MS = 500

interface FormDraftOptions {
  form: FormApi
  /** Identifies the form together with its record, such as "quote-R1". */
  id: string
  /** The form was sent, saved or discarded, so its draft is deleted. */
  isOver?: boolean
  /** Closing the form deletes the draft, which then only helps if the phone kills the app while the form is open. */
  endsWithForm?: boolean
  /** Names of the changed fields, and of those that belong to them, such as the unit of a changed price. */
  changedFields: (values: Draft, start: Draft) => readonly string[]
}

interface KeptField {
  /** Null if the field was cleared. */
  typed: unknown
  /** The record's value when the draft was stored. */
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

/** Fills in the draft, except for fields whose value in the record has changed since it was stored. */
function fillIn(form: FormApi, draft: Record<string, KeptField>, changedFields: FormDraftOptions['changedFields']) {
  const {initialValues: start = {}} = form.getState()
  const fields = Object.entries(draft)
  const startOfDraft = {...start, ...Object.fromEntries(fields.map(([name, {before}]) => [name, before]))}
  const outdated = changedFields(start, startOfDraft)
  form.batch(() =>
    fields.forEach(([name, {typed}]) => {
      if (!outdated.includes(name)) form.change(name, typed ?? undefined)
    }),
  )
}

/** Restores the draft of a form, and from then on stores what the pro types. */
export function useFormDraft({form, id, isOver = false, endsWithForm = false, changedFields}: FormDraftOptions): void {
  const readChanges = useEffectEvent(() => changesIn(form, changedFields))
  const fill = useEffectEvent((draft: Draft) => fillIn(form, draft as Record<string, KeptField>, changedFields))
  useEffect(() => {
    if (isOver) return void formDrafts.keep(id)
    let hasLeft = false
    let release = () => {}
    let cancelKeeping: (() => void) | undefined
    let writer: string | undefined
    const keep = () => {
      cancelKeeping = undefined
      // Another user may have signed in while this form was open.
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
          cancelKeeping = clock.after(appState.current() === 'active' ? DEBOUNCE_MS : 0, keep)
        },
        {values: true},
      )
    })
    // In the background a phone may kill the app without notice.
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
