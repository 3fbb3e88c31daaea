import {act, render} from '@testing-library/react-native'
import {createRef} from 'react'
import {AppState} from 'react-native'
import {RichText} from './index'
import type {RichTextHandle} from './index'

interface ShownProps {
  source: {html: string}
  onMessage(event: {nativeEvent: {data: string; url: string}}): void
  onRenderProcessGone(): void
}
const mockShow = jest.fn((_props: ShownProps) => null)
const mockScripts = jest.fn()
jest.mock('react-native-webview', () => {
  const {useImperativeHandle} = jest.requireActual<typeof import('react')>('react')
  return {
    WebView: ({ref, ...props}: ShownProps & {ref: never}) => {
      useImperativeHandle(ref, () => ({injectJavaScript: mockScripts, requestFocus: () => {}}))
      return mockShow(props)
    },
  }
})
jest.mock('../device', () => ({device: {bundleId: 'test'}}))

const hostile = '</script><script>alert(1)</script>'
const content = [{type: 'paragraph', content: [{type: 'text', text: hostile}]}]

test('a text cannot inject a script into the page, and each `getContent` call gets its own reply', async () => {
  const editor = createRef<RichTextHandle>()
  const onState = jest.fn()
  const settings = {textLimit: 250, placeholder: '', initialContent: {type: 'doc' as const, content}}
  const {unmount} = render(<RichText ref={editor} settings={settings} onState={onState} title="Text" />)
  const {
    source: {html},
    onMessage,
  } = mockShow.mock.lastCall![0]
  const page = {editorSettings: {}}
  new Function('window', /<script>(.*?)<\/script>/s.exec(html)?.[1] ?? '')(page)
  expect(page.editorSettings).toEqual({...settings, title: 'Text'})

  const post = (message: object) => act(() => onMessage({nativeEvent: {data: JSON.stringify(message), url: ''}}))
  // The page can reply only once it has loaded.
  expect(await editor.current?.getContent()).toBeNull()
  post({state: {isFocused: false}})
  const answers = [editor.current?.getContent(), editor.current?.getContent(), editor.current?.getContent()]
  post({id: 1, content: []})
  post({id: 0, content})
  unmount()
  expect(await Promise.all(answers)).toEqual([content, [], null])
  expect(onState).toHaveBeenCalledTimes(1)
})

test('the text is restored after the phone has discarded the page in the background', async () => {
  const toBackground = jest.spyOn(AppState, 'addEventListener')
  const editor = createRef<RichTextHandle>()
  render(<RichText ref={editor} settings={{textLimit: 250, placeholder: ''}} onState={() => {}} title="Text" />)
  const post = (message: object) =>
    act(() => mockShow.mock.lastCall![0].onMessage({nativeEvent: {data: JSON.stringify(message), url: ''}}))
  const scripts = () => mockScripts.mock.calls.splice(0).map(([script]) => String(script))
  post({state: {canUndo: true}})
  scripts()
  toBackground.mock.lastCall?.[1]('background')
  expect(scripts()).toEqual(['editorSendContent(0);true'])
  post({id: 0, content})

  act(() => mockShow.mock.lastCall![0].onRenderProcessGone())
  const answer = editor.current?.getContent()
  scripts()
  post({state: {canUndo: false}})
  const [restored, asked] = scripts()
  expect(restored).toContain('"setContent"')
  expect(asked).toBe('editorSendContent(1);true')
  post({state: {canUndo: true}})
  post({id: 1, content})
  expect(await answer).toEqual(content)

  // In the foreground the page sends its text unasked.
  post({content: [{type: 'paragraph', content: [{type: 'text', text: 'later'}]}]})
  act(() => mockShow.mock.lastCall![0].onRenderProcessGone())
  scripts()
  post({state: {canUndo: false}})
  expect(scripts()).toEqual([expect.stringContaining('later')])
})
