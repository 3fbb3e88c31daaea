import {type ReactNode, useEffect, useEffectEvent, useRef} from 'react'
import {back} from '@/platform/back'
import {Overlay} from '@/platform/overlay'
import {statusBar} from '@/platform/status-bar'

export interface ModalLayerProps {
  visible: boolean
  children?: ReactNode
  /** Id of the title, read by screen readers when the layer opens. */
  labelledBy?: string
  /** Back button or Escape. The press goes no further, whatever this does. */
  onBack?: () => void
  /** Once for each time that the layer has gone. */
  onDismiss?: () => void
}

/**
 * The one layer under every dialog, sheet and full-screen viewer. The newest stands on top, holds
 * the focus and takes the back button; its content lives only while it shows.
 */
export function ModalLayer({visible, children, labelledBy, onBack, onDismiss}: ModalLayerProps) {
  const goBack = useEffectEvent(() => onBack?.())
  const tellGone = useEffectEvent(() => onDismiss?.())
  const hasShown = useRef(false)
  useEffect(() => {
    if (visible) {
      hasShown.current = true
      const uncover = statusBar.cover()
      const release = back.onPress(() => {
        goBack()
        return true
      })
      return () => {
        release()
        uncover()
      }
    }
    if (hasShown.current) {
      hasShown.current = false
      tellGone()
    }
  }, [visible])

  if (!visible) return null
  return <Overlay labelledBy={labelledBy} onBack={() => onBack?.()}>{children}</Overlay>
}
