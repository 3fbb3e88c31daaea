import {useImperativeHandle, useRef, useState} from 'react'
import type {Ref} from 'react'
import {useForm} from 'react-final-form'
import {UnsavedDialog} from './UnsavedDialog'

/** Whoever closes a sheet with something typed in it is asked first. The question stands inside the sheet's form. */
export function useSheetQuestion(discard: () => void) {
  const hasTyped = useRef<() => boolean>(null)
  const [isAsking, setIsAsking] = useState(false)
  return {
    close: () => (hasTyped.current?.() ? setIsAsking(true) : discard()),
    question: (
      <>
        <Typed ref={hasTyped} />
        <UnsavedDialog visible={isAsking} onStay={() => setIsAsking(false)} onLeave={discard} />
      </>
    ),
  }
}

function Typed({ref}: {ref: Ref<() => boolean>}) {
  const form = useForm()
  useImperativeHandle(ref, () => () => form.getState().dirty === true, [form])
  return null
}
