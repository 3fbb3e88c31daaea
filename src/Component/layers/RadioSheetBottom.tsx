import {type ReactElement, type ReactNode, cloneElement, isValidElement, useEffect, useRef, useState} from 'react'
import {Touchable} from '../buttons/Touchable'
import type {Displayable} from '../displayable'
import {RadioForm, type RadioFormProps} from '../fields/RadioForm'
import {SheetBottom} from './SheetBottom'

interface RadioSheetBottomProps<Value> extends Omit<RadioFormProps<Value>, 'hideConfirmButton'> {
  header?: Displayable
  /** Opens the sheet: an element that takes `onPress` or, with `useTouchable`, any content. */
  children?: ReactNode
  useTouchable?: boolean
  disabled?: boolean
  /** Called when the pro opens the sheet, or closes it without a choice. */
  onToggle?: (isOpen: boolean) => void
  visible?: boolean
  onDismiss?: () => void
}

export function RadioSheetBottom<Value>({
  header,
  children,
  useTouchable = false,
  disabled,
  onConfirm,
  onToggle,
  visible = false,
  onDismiss,
  ...form
}: RadioSheetBottomProps<Value>) {
  const [isOpen, setIsOpen] = useState(visible)
  const [previousVisible, setPreviousVisible] = useState(visible)
  if (visible !== previousVisible) {
    setPreviousVisible(visible)
    setIsOpen(visible)
  }

  // The choice is reported only after the sheet has gone, so that the caller can open the next one.
  const confirmed = useRef<{value: Value} | null>(null)
  useEffect(() => {
    if (isOpen) confirmed.current = null
  }, [isOpen])

  const toggle = () => {
    setIsOpen(!isOpen)
    onToggle?.(!isOpen)
  }
  const confirm = (value: Value) => {
    confirmed.current = {value}
    setIsOpen(false)
  }
  const reportChoice = () => {
    const choice = confirmed.current
    confirmed.current = null
    if (choice) onConfirm?.(choice.value)
  }

  return (
    <>
      {useTouchable ? (
        <Touchable disabled={disabled} onPress={toggle}>
          {children}
        </Touchable>
      ) : (
        isValidElement(children) && cloneElement(children as ReactElement<{onPress?: () => void}>, {onPress: toggle})
      )}
      <SheetBottom
        visible={isOpen}
        label={header}
        onBackdropPress={toggle}
        onClosedPress={toggle}
        onDismiss={onDismiss}
        onCloseAnimationEnd={reportChoice}
      >
        <RadioForm {...form} onConfirm={confirm} hideConfirmButton={!onConfirm} />
      </SheetBottom>
    </>
  )
}
