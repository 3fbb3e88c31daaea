/** @jest-environment jsdom */
import {execFileSync} from 'node:child_process'
import type {EditorNode, EditorState} from '../types'
import {createEditor} from './createEditor'

const line = (text: string): EditorNode => ({type: 'paragraph', content: [{type: 'text', text}]})
let state: EditorState

function open(textLimit: number, ...content: EditorNode[]) {
  const settings = {textLimit, placeholder: '', initialContent: {type: 'doc' as const, content}}
  return createEditor(document.body.appendChild(document.createElement('div')), settings, 'Text', newState => {
    state = newState
  })
}

/** Sends an event to the editor that was opened last. */
const dispatch = (event: Event) => void [...document.querySelectorAll('.vako-editor')].at(-1)?.dispatchEvent(event)

test('a new font replaces the previous one but keeps bold', () => {
  const editor = open(0, line('Piano'))
  editor.run({type: 'select', from: 1, to: 6})
  for (const format of ['headline3', 'bold', 'caption'] as const) editor.run({type: 'toggle', format})
  expect(state.active).toEqual(['bold', 'caption'])
  editor.run({type: 'toggle', format: 'caption'})
  expect(editor.getContent()).toEqual([
    {type: 'paragraph', content: [{type: 'text', text: 'Piano', marks: [{type: 'bold'}]}]},
  ])
})

describe('the text limit', () => {
  const long = 'x'.repeat(12)
  const picture = {type: 'image', attrs: {src: 'https://a.hk/1.jpg'}}

  test.each([
    ['accepts content that fits, counting a picture as one character', [line('x'.repeat(9)), picture], 10],
    ['refuses longer content completely', [line(long)], 2],
  ])('%s', (_, content, length) => {
    const editor = open(10, line('ab'))
    editor.run({type: 'setContent', content})
    expect(state).toMatchObject({wordCount: length, isFull: length === 10})
  })

  test('lets the pro edit a text that was already too long, but hardly lengthen it', () => {
    const editor = open(10, line(long + long))
    for (const length of [18, 25, 2 * 24]) editor.run({type: 'setContent', content: [line('x'.repeat(length))]})
    expect(state).toMatchObject({wordCount: 25, isFull: false})
  })
})

const textsOf = (nodes: EditorNode[] = []): string[] =>
  nodes.map(({text, content}) => text ?? textsOf(content).join(''))

test('a word that is still being composed is cut to the limit when the content is read', () => {
  const editor = open(10, line('123456789'))
  dispatch(new Event('compositionstart', {bubbles: true}))
  editor.run({type: 'setContent', content: [line('123456789jiaoshi')]})
  editor.run({type: 'select', from: 17, to: 17})
  expect(textsOf(editor.getContent())).toEqual(['123456789j'])
})

describe('a paste', () => {
  // jsdom has no layout, which scrolling needs.
  beforeAll(() =>
    Object.assign(Range.prototype, {getClientRects: () => [], getBoundingClientRect: () => new DOMRect()}),
  )

  function paste(html: string) {
    const data: Record<string, string> = {'text/html': html}
    const event = Object.assign(new Event('paste', {bubbles: true, cancelable: true}), {
      clipboardData: {getData: (type: string) => data[type] ?? '', files: [], items: [], types: ['text/html']},
    })
    dispatch(event)
  }
  test.each([
    ['many lines', 30, '<p>123456789</p>'.repeat(30), ['123456789', '123456789', '123456789', '123']],
    ['a family emoji, which cannot be split,', 10, '<p>12345👨‍👩‍👧</p>', ['12345']],
    ['a list', 5, '<ul><li><p>123</p></li><li><p>456</p></li><li><p>789</p></li></ul>', ['12345']],
  ])('of %s keeps what fits', (_, limit, html, texts) => {
    const editor = open(limit)
    paste(html)
    expect(textsOf(editor.getContent())).toEqual(texts)
  })

  test.each([
    '<ul><li>一<ul><li>二<ol><li>三</li></ol></li></ul></li><li>四</li></ul>',
    '<ul><li>一</li><ul><li>二</li><ul><li>三</li></ul></ul><li>四</li></ul>',
  ])('turns the items of a nested list into items of the outer one: %s', html => {
    const editor = open(0)
    paste(html)
    const [list] = editor.getContent()
    expect(textsOf(list?.content)).toEqual(['一', '二', '三', '四'])
  })

  test('turns table rows into lines, even if the table is inside a layout table', () => {
    const editor = open(0)
    const row = (...cells: string[]) => `<tr>${cells.map(cell => `<td>${cell}</td>`).join('\n')}</tr>`
    const table = `<table>${row('初級', '', '<p><b>$400</b></p>', '45<br>分鐘')}${row('高級', '$500')}</table>`
    paste(`<table>${row(`<p>價目</p>${table}`)}</table>`)
    expect(textsOf(editor.getContent()).map(text => text.trim())).toEqual(['價目', '初級 $400 45 分鐘', '高級 $500'])
  })

  test('keeps only pictures with an HTTPS address', () => {
    const editor = open(0)
    paste(
      ['file:///C:/room.png', 'https://a.hk/1.jpg', 'http://a.hk/1.jpg']
        .map(src => `<p>A</p><img src="${src}">`)
        .join(''),
    )
    expect(editor.getContent().flatMap(({attrs}) => attrs?.src ?? [])).toEqual(['https://a.hk/1.jpg'])
  })
})

test('the editor page for phones is up to date with its sources', () => {
  execFileSync(process.execPath, ['scripts/editorPage.mjs', '--check'], {stdio: 'pipe'})
})
