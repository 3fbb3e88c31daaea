import {useLayoutEffect, useState, type CSSProperties} from 'react'
import {createPortal} from 'react-dom'
import type {OverlayProps} from './types'

interface Layer {
  container: HTMLElement
  /** The element that had the focus before, and gets it back. */
  previousFocus: Element | null
  isHidden: boolean
}
const layers: Layer[] = []

/** Makes everything below the top layer inert for mouse, keyboard and screen readers. */
function disableLowerLayers() {
  const top = layers.filter(({isHidden}) => !isHidden).at(-1)
  for (const element of document.body.children) {
    // The dialogs in `browser/dialog.ts` are modal by themselves.
    if (!(element instanceof HTMLElement) || element.tagName === 'DIALOG') continue
    element.inert = top !== undefined && element !== top.container
    element.ariaHidden = element.inert ? 'true' : null
  }
}

function openLayer(container: HTMLElement) {
  const layer: Layer = {container, previousFocus: document.activeElement, isHidden: false}
  layers.push(layer)
  document.body.append(container)
  disableLowerLayers()
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    // Layers above that were opened from this one now return the focus to where this one was opened.
    for (const above of layers)
      if (above.previousFocus && container.contains(above.previousFocus)) above.previousFocus = layer.previousFocus
    container.remove()
    disableLowerLayers()
    if (!layer.isHidden) restoreFocus(layer.previousFocus)
  }
}

/** Hides the layer but keeps its size: otherwise its lists would lose their scroll positions. */
function hideLayer(container: HTMLElement) {
  const layer = layers.find(candidate => candidate.container === container)
  const focused = container.contains(document.activeElement) ? document.activeElement : null
  const setHidden = (isHidden: boolean) => {
    if (layer) layer.isHidden = isHidden
    container.style.visibility = isHidden ? 'hidden' : ''
    disableLowerLayers()
  }
  setHidden(true)
  return () => {
    setHidden(false)
    restoreFocus(focused)
  }
}

const restoreFocus = (element: Element | null) => {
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

export function Overlay({children, labelledBy, isHidden}: OverlayProps) {
  // The content is rendered only once its container is in the page, so that a field in it can take the focus.
  const [container, setContainer] = useState<HTMLElement | null>(null)
  useLayoutEffect(() => {
    const element = document.createElement('div')
    setContainer(element)
    return openLayer(element)
  }, [])
  useLayoutEffect(() => (container && isHidden ? hideLayer(container) : undefined), [container, isHidden])
  return (
    container &&
    createPortal(
      // React events bubble out of portals: presses must not reach the component that opened the overlay.
      <div
        role="dialog"
        aria-modal
        aria-labelledby={labelledBy}
        tabIndex={-1}
        ref={isHidden ? undefined : takeFocus}
        style={fill}
        onClick={event => event.stopPropagation()}
      >
        {children}
      </div>,
      container,
    )
  )
}

export type * from './types'
