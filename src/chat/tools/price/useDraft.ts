import type {FormApi} from 'final-form'
import {useRef, useState} from 'react'

/** Keeps what was typed into a sheet that is closed for its next opening, until it has been sent. */
export function useDraft<Values extends object>(onClose: () => void) {
  const [draft, setDraft] = useState<Values>()
  const form = useRef<FormApi<Values>>(null)
  const close = () => {
    const {dirty, values} = form.current?.getState() ?? {}
    if (dirty) setDraft(values)
    onClose()
  }
  return {draft, setDraft, form, close}
}
