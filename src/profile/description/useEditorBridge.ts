import {useRef, useState, useSyncExternalStore} from 'react'
import type {EditorCommand, EditorSettings, EditorState, RichTextHandle} from '@/platform/rich-text'

/** One screen's editor: its commands, and its state, of which each control follows only its own part. */
export function useEditorBridge(settings: EditorSettings) {
  const handle = useRef<RichTextHandle>(null)
  const [bridge] = useState(() => {
    const listeners = new Set<() => void>()
    let state: EditorState | undefined
    return {
      handle,
      settings,
      run: (command: EditorCommand) => handle.current?.run(command),
      getContent: async () => (await handle.current?.getContent()) ?? null,
      /** Nothing before the editor is ready. */
      getState: () => state,
      onState: (next: EditorState) => {
        state = next
        listeners.forEach(listener => listener())
      },
      subscribe: (listener: () => void) => {
        listeners.add(listener)
        return () => void listeners.delete(listener)
      },
    }
  })
  return bridge
}
export type EditorBridge = ReturnType<typeof useEditorBridge>

/** `select` gives a plain value; only when that changes is the control drawn again. */
export const useEditorState = <Part extends string | number | boolean | undefined>(
  {subscribe, getState}: EditorBridge,
  select: (state: EditorState | undefined) => Part,
): Part => useSyncExternalStore(subscribe, () => select(getState()))
