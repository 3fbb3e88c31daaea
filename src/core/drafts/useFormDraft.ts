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

interface DraftField {
  /** Null if the field was cleared. */
  typed: unknown
  /** The record's value when the draft was stored. */
  before: unknown
}

function changesIn(
  form: FormApi,
  changedFields: FormDraftOptions['changedFields'],
): Record<string, DraftField> | undefined {
  const {values, initialValues: start = {}} = form.getState()
  const names = changedFields(values, start)
  return names.length
    ? Object.fromEntries(names.map(name => [name, {typed: values[name] ?? null, before: start[name]}]))
    : undefined
}

/** Fills in the draft, except for fields whose value in the record has changed since it was stored. */
function fillIn(form: FormApi, draft: Record<string, DraftField>, changedFields: FormDraftOptions['changedFields']) {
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
  const fill = useEffectEvent((draft: Draft) => fillIn(form, draft as Record<string, DraftField>, changedFields))
  useEffect(() => {
    if (isOver) return void formDrafts.remove(id)
    let isMounted = true
    let unsubscribe = () => {}
    /** Set while a change is waiting to be saved. */
    let cancelPendingSave: (() => void) | undefined
    let author: string | undefined
    const save = () => {
      cancelPendingSave = undefined
      // Another user may have signed in while this form was open.
      if (author === sessionOwner.get()) void formDrafts.save(id, readChanges())
    }
    const savePendingNow = () => {
      if (!cancelPendingSave) return
      cancelPendingSave()
      save()
    }
    void formDrafts.find(id).then(draft => {
      if (!isMounted) return
      if (draft && !readChanges()) fill(draft)
      unsubscribe = form.subscribe(
        () => {
          author ??= sessionOwner.get()
          cancelPendingSave?.()
          cancelPendingSave = clock.after(appState.current() === 'active' ? DEBOUNCE_MS : 0, save)
        },
        {values: true},
      )
    })
    // In the background a phone may kill the app without notice.
    const unsubscribeAppState = appState.onChange(status => {
      if (status !== 'active') savePendingNow()
    })
    return () => {
      isMounted = false
      unsubscribe()
      unsubscribeAppState()
      if (!endsWithForm) return savePendingNow()
      cancelPendingSave?.()
      void formDrafts.remove(id)
    }
  }, [form, id, isOver, endsWithForm])
}
