import {NavigationContext, NavigationRouteContext, useIsFocused} from '@react-navigation/native'
import {type ReactNode, createContext, use, useEffect, useEffectEvent, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {back} from '@/platform/back'
import {keyboard} from '@/platform/keyboard'
import {Overlay} from '@/platform/overlay'
import {statusBar} from '@/platform/status-bar'
import {useOnTurnTrue} from '../hooks'

export interface ModalLayerProps {
  visible: boolean
  /** Set during the closing animation: the layer still catches presses and the back button, but ignores them. */
  isLeaving?: boolean
  children?: ReactNode
  /** Id of the title, read by screen readers when the layer opens. */
  labelledBy?: string
  /** Back button or Escape. The press goes no further, whatever this does. */
  onBack?: () => void
  /** Called each time the layer has closed. */
  onDismiss?: () => void
}

/** Functions that close the open parts of a layer, the newest last. */
const InnerParts = createContext<(() => void)[] | null>(null)

/** While part of a screen or layer is open, such as a calendar in a form, the back button closes that part first. */
export function useCloseOnBack(isOpen: boolean, onBack: () => void) {
  const parts = use(InnerParts)
  const screen = use(NavigationContext)
  const takeBackPress = useEffectEvent(() => {
    if (screen && !screen.isFocused()) return false
    onBack()
    return true
  })
  useEffect(() => {
    if (!isOpen) return
    if (!parts) return back.onPress(() => takeBackPress())
    const close = () => void takeBackPress()
    parts.push(close)
    return () => void parts.splice(parts.indexOf(close), 1)
  }, [isOpen, parts])
}

/**
 * The base of every dialog, sheet and full-screen viewer. The newest layer is on top, holds the focus and handles the
 * back button. Its content is mounted only while it is visible.
 *
 * A layer belongs to the screen that opened it: it is hidden while another screen covers that one, and is unchanged
 * when it comes back. Layers of the app itself, which no screen opened, stay visible whatever screen is shown.
 */
export const ModalLayer = (props: ModalLayerProps) =>
  use(NavigationContext) ? <LayerOfScreen {...props} /> : <Layer {...props} isHidden={false} />

/** One entry for each open layer or other unsaved work, with the key of the route that shows it. */
const uses = new Set<{routeKey: string | undefined}>()

export const isInUse = (routeKey: string) => [...uses].some(entry => entry.routeKey === routeKey)

/** On a route with `keepWhileInUse`: while this screen is in use, another record opens above it, not in its place. */
export function useInUse(isUsed: boolean) {
  const routeKey = use(NavigationRouteContext)?.key
  useEffect(() => {
    if (!isUsed) return
    const entry = {routeKey}
    uses.add(entry)
    return () => void uses.delete(entry)
  }, [isUsed, routeKey])
}

function LayerOfScreen(props: ModalLayerProps) {
  useInUse(props.visible)
  return <Layer {...props} isHidden={!useIsFocused()} />
}

function Layer({
  visible,
  isLeaving = false,
  children,
  labelledBy,
  onBack,
  onDismiss,
  isHidden,
}: ModalLayerProps & {isHidden: boolean}) {
  const [parts] = useState<(() => void)[]>(() => [])
  const goBack = () => {
    if (!isLeaving) (parts.at(-1) ?? onBack)?.()
  }
  const takeBackPress = useEffectEvent(() => {
    // The press belongs to the visible screen.
    if (isHidden) return false
    goBack()
    return true
  })
  const onGone = useEffectEvent(() => onDismiss?.())
  const hasShown = useRef(false)
  useEffect(() => {
    if (visible) {
      hasShown.current = true
      return back.onPress(() => takeBackPress(), true)
    }
    if (hasShown.current) {
      hasShown.current = false
      onGone()
    }
  }, [visible])

  const isShown = visible && !isHidden
  useEffect(() => (isShown ? statusBar.cover() : undefined), [isShown])
  useOnTurnTrue(isHidden, () => {
    if (visible) keyboard.dismiss()
  })

  // On Android a new layer would cover everything, even if its own screen is covered, so it waits for that screen.
  const [isMounted, setIsMounted] = useState(isShown)
  const shouldMount = visible && (isMounted || !isHidden)
  if (shouldMount !== isMounted) setIsMounted(shouldMount)

  if (!shouldMount) return null
  return (
    <InnerParts value={parts}>
      <Overlay labelledBy={labelledBy} isHidden={isHidden} onBack={goBack}>
        {children}
        {isLeaving && <View collapsable={false} style={styles.cover} />}
      </Overlay>
    </InnerParts>
  )
}

const styles = StyleSheet.create({cover: {...StyleSheet.absoluteFill, zIndex: 1}})
