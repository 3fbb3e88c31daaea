import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react'
import {View} from 'react-native'
import {appState} from '../app-state'
import {WebView} from '../web-view'
import type {WebViewHandle, WebViewMessage} from '../web-view'
import {asScript} from '../web-view/inlinePage'
import {editorHtml} from './editorPage'
import type {EditorNode, EditorState, RichTextProps} from './types'

export {View as EditorTools}

/** Keeps the editor's page open when the pro touches a link in the text. */
const refuseLinks = () => false

/** Content without an id was not requested: the page sends it every two seconds while the text changes. */
type Message = {state: EditorState} | {id?: number; content: EditorNode[]}

export function RichText({ref, settings, title, onState, style}: RichTextProps) {
  const view = useRef<WebViewHandle>(null)
  const [page] = useState(() => ({html: editorHtml.replace('SETTINGS', () => asScript({...settings, title}))}))
  const [requests] = useState(() => new Map<number, (content: EditorNode[] | null) => void>())
  const isReady = useRef(false)
  const nextId = useRef(0)
  const canUndo = useRef(false)
  /** The text as the page last sent it, to be restored if the phone discards the page to free memory. */
  const latestContent = useRef<EditorNode[]>(undefined)
  const isRestarting = useRef(false)
  // Ends pending requests for the text when the editor is unmounted.
  useEffect(() => () => requests.forEach(answer => answer(null)), [requests])

  const requestContent = (id: number) => view.current?.runScript(`editorSendContent(${id})`)
  const requestLatestContent = useEffectEvent(() => {
    if (isReady.current) requestContent(nextId.current++)
  })
  useEffect(
    () =>
      appState.onChange(status => {
        if (status !== 'active') requestLatestContent()
      }),
    [],
  )

  useImperativeHandle(
    ref,
    () => ({
      run: command => {
        // The keyboard opens only for a view that has the native focus.
        if (command.type === 'focus') view.current?.focus()
        view.current?.runScript(`editorRun(${asScript(command)})`)
      },
      getContent: () =>
        new Promise(resolve => {
          if (!isReady.current) return resolve(null)
          const id = nextId.current++
          requests.set(id, resolve)
          requestContent(id)
        }),
    }),
    [requests],
  )

  const onMessage = ({text}: WebViewMessage) => {
    const message = JSON.parse(text) as Message
    if ('content' in message) {
      // An unchanged text is not restored: restoring it would make it count as changed.
      latestContent.current = canUndo.current ? message.content : undefined
      if (message.id === undefined) return
      requests.get(message.id)?.(message.content)
      requests.delete(message.id)
      return
    }
    isReady.current = true
    if (isRestarting.current) {
      isRestarting.current = false
      if (latestContent.current)
        view.current?.runScript(`editorRun(${asScript({type: 'setContent', content: latestContent.current})})`)
      requests.forEach((_, id) => requestContent(id))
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
      shouldOpen={refuseLinks}
      onRestart={() => {
        isRestarting.current = true
      }}
      takesText
      style={style}
    />
  )
}

export type * from './types'
