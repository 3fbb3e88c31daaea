import type {FormApi} from 'final-form'
import {useRef, useState} from 'react'
import {FormHandle} from '@/Component/fields/formFields'
import {UnsavedDialog} from './UnsavedDialog'

/** Whoever closes a sheet with something typed in it is asked first. The question stands inside the sheet's form. */
export function useSheetQuestion(discard: () => void) {
  const form = useRef<FormApi>(null)
  const [isAsking, setIsAsking] = useState(false)
  return {
    close: () => (form.current?.getState().dirty ? setIsAsking(true) : discard()),
    question: (
      <>
        <FormHandle ref={form} />
        <UnsavedDialog visible={isAsking} onStay={() => setIsAsking(false)} onLeave={discard} />
      </>
    ),
  }
}
