import type {Keyboard} from './types'

const nonTextTypes = ['button', 'checkbox', 'color', 'file', 'image', 'radio', 'range', 'reset', 'submit']

const takesText = (element: EventTarget | null): boolean =>
  element instanceof HTMLTextAreaElement ||
  (element instanceof HTMLInputElement && !nonTextTypes.includes(element.type)) ||
  (element instanceof HTMLElement && element.isContentEditable)

/** The browser makes room for its keyboard itself, so the height is always 0. A focused field means that it is open. */
export const keyboard: Keyboard = {
  dismiss: () => {
    if (takesText(document.activeElement)) (document.activeElement as HTMLElement).blur()
  },
  onChange: listener => {
    const onFocus = (event: FocusEvent) => takesText(event.target) && listener(0, true)
    const onBlur = (event: FocusEvent) =>
      takesText(event.target) && !takesText(event.relatedTarget) && listener(0, false)
    document.addEventListener('focusin', onFocus)
    document.addEventListener('focusout', onBlur)
    return () => {
      document.removeEventListener('focusin', onFocus)
      document.removeEventListener('focusout', onBlur)
    }
  },
}

export type * from './types'
