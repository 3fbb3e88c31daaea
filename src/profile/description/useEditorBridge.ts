import {useRef, useState, useSyncExternalStore} from 'react'
import type {EditorCommand, EditorSettings, EditorState, RichTextHandle} from '@/platform/rich-text'

/** Connects a screen's controls to its editor. Each control subscribes only to the part of the state it needs. */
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
      /** Undefined until the editor is ready. */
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

/** Re-renders only when the result of `select` changes, which must therefore be a primitive value. */
export const useEditorState = <Part extends string | number | boolean | undefined>(
  {subscribe, getState}: EditorBridge,
  select: (state: EditorState | undefined) => Part,
): Part => useSyncExternalStore(subscribe, () => select(getState()))
