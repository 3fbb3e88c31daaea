import type {FormApi} from 'final-form'
import {useImperativeHandle, useRef, useState} from 'react'
import type {Ref} from 'react'
import {useForm} from 'react-final-form'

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

/** Stands in the form and hands it to the sheet around. */
export function FormHandle<Values extends object>({ref}: {ref: Ref<FormApi<Values>>}) {
  const form = useForm<Values>()
  useImperativeHandle(ref, () => form, [form])
  return null
}
