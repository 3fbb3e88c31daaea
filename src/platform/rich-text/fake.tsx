import {useEffect, useImperativeHandle} from 'react'
import {View} from 'react-native'
import type {EditorCommand, EditorNode, EditorState, RichTextProps} from './types'

const untouched: EditorState = {
  isFocused: false,
  canUndo: false,
  canRedo: false,
  active: [],
  possible: [],
  selection: {from: 1, to: 1},
  wordCount: 0,
  isFull: false,
}

/** The editor that was rendered last. Tests set its content and report its state. */
export const fakeEditor = {
  content: [] as EditorNode[],
  commands: [] as EditorCommand[],
  report: (_state: Partial<EditorState>) => {},
}

export function RichText({ref, settings, onState, style, title}: RichTextProps) {
  useEffect(() => {
    fakeEditor.content = settings.initialContent?.content ?? []
    fakeEditor.commands = []
    fakeEditor.report = state => onState({...untouched, ...state})
  }, [settings, onState])
  useImperativeHandle(ref, () => ({
    run: command => {
      fakeEditor.commands.push(command)
      if (command.type === 'setContent') fakeEditor.content = command.content
    },
    getContent: async () => fakeEditor.content,
  }))
  return <View style={style} aria-label={title} />
}

export {View as EditorTools}
export type * from './types'
