import {useEffect, useImperativeHandle, useLayoutEffect, useRef} from 'react'
import {View} from 'react-native'
import type {ViewProps} from 'react-native'
import {createEditor} from './editor/createEditor'
import type {RichTextProps} from './types'

export function RichText({ref, style, ...props}: RichTextProps) {
  const view = useRef<View>(null)
  const editor = useRef<ReturnType<typeof createEditor>>(null)
  const latest = useRef(props)
  useLayoutEffect(() => {
    latest.current = props
  })
  useEffect(() => {
    const {settings, title} = latest.current
    // On the web the ref of a view is its DOM element.
    const created = createEditor(view.current as unknown as HTMLElement, settings, title, state =>
      latest.current.onState(state),
    )
    editor.current = created
    return () => {
      editor.current = null
      created.destroy()
    }
  }, [])
  useImperativeHandle(
    ref,
    () => ({
      run: command => void editor.current?.run(command),
      getContent: async () => editor.current?.getContent() ?? null,
    }),
    [],
  )
  return <View ref={view} style={[{overflow: 'scroll'}, style]} />
}

/** Otherwise pressing a button would take the focus from the text and hide its selection. */
const keepFocus = {onMouseDown: (event: {preventDefault(): void}) => event.preventDefault()}

export const EditorTools = (props: ViewProps) => <View {...keepFocus} {...props} />

export type * from './types'
