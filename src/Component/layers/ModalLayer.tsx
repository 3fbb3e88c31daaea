import {NavigationContext, NavigationRouteContext, useIsFocused} from '@react-navigation/native'
import {type ReactNode, createContext, use, useEffect, useEffectEvent, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {back} from '@/platform/back'
import {keyboard} from '@/platform/keyboard'
import {Overlay} from '@/platform/overlay'
import {statusBar} from '@/platform/status-bar'
import {useTurnsTrue} from '../hooks'

export interface ModalLayerProps {
  visible: boolean
  /** Still to be seen on its way out: presses and the back button end here, and do nothing any more. */
  isLeaving?: boolean
  children?: ReactNode
  /** Id of the title, read by screen readers when the layer opens. */
  labelledBy?: string
  /** Back button or Escape. The press goes no further, whatever this does. */
  onBack?: () => void
  /** Once for each time that the layer has gone. */
  onDismiss?: () => void
}

/** What lies open inside a layer, the newest last. */
const InnerParts = createContext<(() => void)[] | null>(null)

/** While it is open, a part of a screen or of a layer takes the back button before the whole does. */
export function useBackOfPart(isOpen: boolean, onBack: () => void) {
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
 * The one layer under every dialog, sheet and full-screen viewer. The newest stands on top, holds
 * the focus and takes the back button; its content lives only while it shows.
 *
 * A layer belongs to the screen that opened it: while another screen covers that one it stands aside, and is back
 * with it as it was left. The app's own layers, which no screen opened, stay above whatever comes.
 */
export const ModalLayer = (props: ModalLayerProps) =>
  use(NavigationContext) ? <LayerOfScreen {...props} /> : <Layer {...props} isAside={false} />

/** For each open layer, or other unsaved work, the key of its screen's route. */
const uses = new Set<{screen: string | undefined}>()

export const isInUse = (screen: string) => [...uses].some(use => use.screen === screen)

/** While it is in use, a screen that `staysInUse` gives its place to no other record. */
export function useInUse(isUsed: boolean) {
  const screen = use(NavigationRouteContext)?.key
  useEffect(() => {
    if (!isUsed) return
    const own = {screen}
    uses.add(own)
    return () => void uses.delete(own)
  }, [isUsed, screen])
}

function LayerOfScreen(props: ModalLayerProps) {
  useInUse(props.visible)
  return <Layer {...props} isAside={!useIsFocused()} />
}

function Layer({
  visible,
  isLeaving = false,
  children,
  labelledBy,
  onBack,
  onDismiss,
  isAside,
}: ModalLayerProps & {isAside: boolean}) {
  const [parts] = useState<(() => void)[]>(() => [])
  const goBack = () => {
    if (!isLeaving) (parts.at(-1) ?? onBack)?.()
  }
  const takeBackPress = useEffectEvent(() => {
    // It belongs to the screen that shows.
    if (isAside) return false
    goBack()
    return true
  })
  const tellGone = useEffectEvent(() => onDismiss?.())
  const hasShown = useRef(false)
  useEffect(() => {
    if (visible) {
      hasShown.current = true
      return back.onPress(() => takeBackPress(), true)
    }
    if (hasShown.current) {
      hasShown.current = false
      tellGone()
    }
  }, [visible])

  const isShown = visible && !isAside
  useEffect(() => (isShown ? statusBar.cover() : undefined), [isShown])
  useTurnsTrue(isAside, () => {
    if (visible) keyboard.dismiss()
  })

  // Android lays the window of a new layer over everything, also while its screen is covered: so it waits for the screen.
  const [isDrawn, setIsDrawn] = useState(isShown)
  const isWanted = visible && (isDrawn || !isAside)
  if (isWanted !== isDrawn) setIsDrawn(isWanted)

  if (!isWanted) return null
  return (
    <InnerParts value={parts}>
      <Overlay labelledBy={labelledBy} isAside={isAside} onBack={goBack}>
        {children}
        {isLeaving && <View collapsable={false} style={styles.cover} />}
      </Overlay>
    </InnerParts>
  )
}

const styles = StyleSheet.create({cover: {...StyleSheet.absoluteFill, zIndex: 1}})
