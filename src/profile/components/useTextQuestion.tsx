import {useState} from 'react'
import {UnsavedDialog} from '@/Component/layers/UnsavedDialog'
import {useLayer} from './useLayer'
import {useOpenText} from './useLeaveGuard'

interface TextQuestionOptions {
  /** Of the sheet or layer in which the text is written. */
  isOpen: boolean
  /** Whether something would be lost. */
  isChanged: () => boolean
  discard: () => void
}

/** Whoever closes a sheet or layer, or leaves the screen below it, is asked first about what is written there. */
export function useTextQuestion({isOpen, isChanged, discard}: TextQuestionOptions) {
  const question = useLayer<() => void>()
  // What could not be saved may wait in a sheet that is closed again.
  const [isUsed, setIsUsed] = useState(isOpen)
  if (isOpen && !isUsed) setIsUsed(true)
  const ask = (goOn: () => void) => {
    const isAsking = isChanged()
    if (isAsking) question.open(goOn)
    return isAsking
  }
  useOpenText(ask, isUsed)
  const leave = () => {
    discard()
    question.item?.()
  }
  return {
    close: discard,
    question: <UnsavedDialog visible={question.isOpen} onStay={question.close} onLeave={leave} />,
  }
}
