import {useLayoutEffect, useState, type CSSProperties} from 'react'
import {createPortal} from 'react-dom'
import type {OverlayProps} from './types'

interface Layer {
  place: HTMLElement
  /** What had the focus before; it gets it back. */
  before: Element | null
  isAside: boolean
}
const layers: Layer[] = []

/** Only the top layer can be reached, by mouse, keyboard and screen reader alike. */
function coverTheRest() {
  const top = layers.filter(({isAside}) => !isAside).at(-1)
  for (const element of document.body.children) {
    // The phone's own dialogs see to themselves.
    if (!(element instanceof HTMLElement) || element.tagName === 'DIALOG') continue
    element.inert = top !== undefined && element !== top.place
    element.ariaHidden = element.inert ? 'true' : null
  }
}

function open(place: HTMLElement) {
  const layer: Layer = {place, before: document.activeElement, isAside: false}
  layers.push(layer)
  document.body.append(place)
  coverTheRest()
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    // A layer above that was opened from this one now leads back to where this one came from.
    for (const above of layers) if (above.before && place.contains(above.before)) above.before = layer.before
    place.remove()
    coverTheRest()
    if (!layer.isAside) focusAgain(layer.before)
  }
}

/** It only goes out of sight: without room its lists would forget where they stood. */
function standAside(place: HTMLElement) {
  const layer = layers.find(one => one.place === place)
  const focused = place.contains(document.activeElement) ? document.activeElement : null
  const setAside = (isAside: boolean) => {
    if (layer) layer.isAside = isAside
    place.style.visibility = isAside ? 'hidden' : ''
    coverTheRest()
  }
  setAside(true)
  return () => {
    setAside(false)
    focusAgain(focused)
  }
}

const focusAgain = (element: Element | null) => {
  if (element instanceof HTMLElement && element.isConnected) element.focus({preventScroll: true})
}

const takeFocus = (element: HTMLElement | null) => {
  if (element && !element.contains(document.activeElement)) element.focus({preventScroll: true})
}

const fill: CSSProperties = {
  position: 'fixed',
  inset: 0,
  zIndex: 1,
  display: 'flex',
  flexDirection: 'column',
  outline: 'none',
}

export function Overlay({children, labelledBy, isAside}: OverlayProps) {
  // The content comes once its place stands in the page, so that a field in it can take the focus.
  const [place, setPlace] = useState<HTMLElement | null>(null)
  useLayoutEffect(() => {
    const element = document.createElement('div')
    setPlace(element)
    return open(element)
  }, [])
  useLayoutEffect(() => (place && isAside ? standAside(place) : undefined), [place, isAside])
  return (
    place &&
    createPortal(
      // Presses inside are no presses on what lies around the component that opened it.
      <div
        role="dialog"
        aria-modal
        aria-labelledby={labelledBy}
        tabIndex={-1}
        ref={isAside ? undefined : takeFocus}
        style={fill}
        onClick={event => event.stopPropagation()}
      >
        {children}
      </div>,
      place,
    )
  )
}

export type * from './types'
