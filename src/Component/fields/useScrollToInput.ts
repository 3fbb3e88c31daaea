import {useRef} from 'react'
import type {RefObject} from 'react'
import type {ScrollView, TextInput, View} from 'react-native'

/** Scrolls an input into view; `offset` is the room to leave below it. */
export type ScrollToInput = (input: RefObject<TextInput | null>, offset?: number) => void

/** What stays visible above an input: its label. */
const LABEL_ROOM = 48

interface Box {
  top: number
  height: number
}

const boxOf = (view: View | TextInput) =>
  new Promise<Box>(resolve => view.measureInWindow((_left, top, _width, height) => resolve({top, height})))

/**
 * Keeps the focused input visible, also after the keyboard has opened. Pass the refs to a frame, to the scroll view in
 * it, and to the scroll view's content.
 */
export function useScrollToInput() {
  const frame = useRef<View>(null)
  const scrollView = useRef<ScrollView>(null)
  const content = useRef<View>(null)
  const target = useRef<{input: Parameters<ScrollToInput>[0]; offset: number}>(undefined)

  const scrollIntoView = async () => {
    const input = target.current?.input.current
    if (!input || !frame.current || !content.current) return
    const [frameBox, contentBox, inputBox] = await Promise.all([
      boxOf(frame.current),
      boxOf(content.current),
      boxOf(input),
    ])
    const isVisible = inputBox.top >= frameBox.top && inputBox.top + inputBox.height <= frameBox.top + frameBox.height
    if (isVisible) return
    const top = inputBox.top - contentBox.top
    const withRoomBelow = top + inputBox.height + (target.current?.offset ?? 0) - frameBox.height
    scrollView.current?.scrollTo({y: Math.max(0, Math.min(withRoomBelow, top - LABEL_ROOM))})
  }

  const scrollToInput: ScrollToInput = (input, offset = 0) => {
    target.current = {input, offset}
    void scrollIntoView()
  }
  const onFrameLayout = () => {
    if (target.current?.input.current?.isFocused()) void scrollIntoView()
  }
  return {frame, scrollView, content, scrollToInput, onFrameLayout}
}
