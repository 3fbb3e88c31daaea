import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react'
import {View} from 'react-native'
import {appState} from '../app-state'
import {WebView} from '../web-view'
import type {WebViewHandle, WebViewMessage} from '../web-view'
import {asScript} from '../web-view/inlinePage'
import {editorHtml} from './editorPage'
import type {EditorNode, EditorState, RichTextProps} from './types'

export {View as EditorTools}

/** Stays on its page, wherever a touch in the text might lead. */
const stay = () => false

/** A text without an id comes unasked, now and then while it changes. */
type Message = {state: EditorState} | {id?: number; content: EditorNode[]}

export function RichText({ref, settings, title, onState, style}: RichTextProps) {
  const view = useRef<WebViewHandle>(null)
  const [page] = useState(() => ({html: editorHtml.replace('SETTINGS', () => asScript({...settings, title}))}))
  const [questions] = useState(() => new Map<number, (content: EditorNode[] | null) => void>())
  const isReady = useRef(false)
  const nextId = useRef(0)
  const canUndo = useRef(false)
  /** What was written, as it was last told: all that is left when the phone takes the page's memory. */
  const written = useRef<EditorNode[]>(undefined)
  const isRestarting = useRef(false)
  // Nobody waits for an editor that has gone.
  useEffect(() => () => questions.forEach(answer => answer(null)), [questions])

  const ask = (id: number) => view.current?.runScript(`editorAsk(${id})`)
  const askAnew = useEffectEvent(() => {
    if (isReady.current) ask(nextId.current++)
  })
  useEffect(
    () =>
      appState.onChange(status => {
        if (status !== 'active') askAnew()
      }),
    [],
  )

  useImperativeHandle(
    ref,
    () => ({
      run: command => {
        // The keyboard comes only to a view that has the phone's own focus.
        if (command.type === 'focus') view.current?.focus()
        view.current?.runScript(`editorRun(${asScript(command)})`)
      },
      getContent: () =>
        new Promise(resolve => {
          if (!isReady.current) return resolve(null)
          const id = nextId.current++
          questions.set(id, resolve)
          ask(id)
        }),
    }),
    [questions],
  )

  const onMessage = ({text}: WebViewMessage) => {
    const message = JSON.parse(text) as Message
    if ('content' in message) {
      written.current = canUndo.current ? message.content : undefined
      if (message.id === undefined) return
      questions.get(message.id)?.(message.content)
      questions.delete(message.id)
      return
    }
    isReady.current = true
    if (isRestarting.current) {
      isRestarting.current = false
      if (written.current)
        view.current?.runScript(`editorRun(${asScript({type: 'setContent', content: written.current})})`)
      questions.forEach((_, id) => ask(id))
    }
    canUndo.current = message.state.canUndo
    onState(message.state)
  }
  return (
    <WebView
      ref={view}
      source={page}
      title={title}
      onMessage={onMessage}
      shouldOpen={stay}
      onRestart={() => {
        isRestarting.current = true
      }}
      takesText
      style={style}
    />
  )
}

export type * from './types'
