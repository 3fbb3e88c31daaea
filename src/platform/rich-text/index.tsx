import {useEffect, useImperativeHandle, useRef, useState} from 'react'
import {View} from 'react-native'
import {WebView} from '../web-view'
import type {WebViewHandle, WebViewMessage} from '../web-view'
import {asScript} from '../web-view/inlinePage'
import {editorHtml} from './editorPage'
import type {EditorNode, EditorState, RichTextProps} from './types'

export {View as EditorTools}

/** Stays on its page, wherever a touch in the text might lead. */
const stay = () => false

type Message = {state: EditorState} | {id: number; content: EditorNode[]}

export function RichText({ref, settings, title, onState, style}: RichTextProps) {
  const view = useRef<WebViewHandle>(null)
  const [page] = useState(() => ({html: editorHtml.replace('SETTINGS', () => asScript({...settings, title}))}))
  const [questions] = useState(() => new Map<number, (content: EditorNode[] | null) => void>())
  const isReady = useRef(false)
  const nextId = useRef(0)
  // Nobody waits for an editor that has gone.
  useEffect(() => () => questions.forEach(answer => answer(null)), [questions])

  useImperativeHandle(ref, () => ({
    run: command => {
      // The keyboard comes only to a view that has the phone's own focus.
      if (command.type === 'focus') view.current?.focus()
      view.current?.runScript(`editorRun(${asScript(command)})`)
    },
    getContent: () => new Promise(resolve => {
      if (!isReady.current) return resolve(null)
      const id = nextId.current++
      questions.set(id, resolve)
      view.current?.runScript(`editorAsk(${id})`)
    }),
  }), [questions])

  const onMessage = ({text}: WebViewMessage) => {
    const message = JSON.parse(text) as Message
    if ('state' in message) {
      isReady.current = true
      return onState(message.state)
    }
    questions.get(message.id)?.(message.content)
    questions.delete(message.id)
  }
  return (
    <WebView ref={view} source={page} title={title} onMessage={onMessage} shouldOpen={stay}
      takesText style={style} />
  )
}

export type * from './types'
