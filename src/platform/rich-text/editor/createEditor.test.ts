/** @jest-environment jsdom */
import {execFileSync} from 'node:child_process'
import type {EditorNode, EditorState} from '../types'
import {createEditor} from './createEditor'

const line = (text: string): EditorNode => ({type: 'paragraph', content: [{type: 'text', text}]})
let state: EditorState

function open(textLimit: number, ...content: EditorNode[]) {
  const settings = {textLimit, placeholder: '', initialContent: {type: 'doc' as const, content}}
  return createEditor(document.body.appendChild(document.createElement('div')), settings, 'Text', told => {
    state = told
  })
}

/** To the text that was opened last. */
const tell = (event: Event) => void [...document.querySelectorAll('.vako-editor')].at(-1)?.dispatchEvent(event)

test('a text has one font at most', () => {
  const editor = open(0, line('Piano'))
  editor.run({type: 'select', from: 1, to: 6})
  for (const format of ['headline3', 'bold', 'caption'] as const) editor.run({type: 'toggle', format})
  expect(state.active).toEqual(['bold', 'caption'])
  editor.run({type: 'toggle', format: 'caption'})
  expect(editor.getContent()).toEqual([
    {type: 'paragraph', content: [{type: 'text', text: 'Piano', marks: [{type: 'bold'}]}]},
  ])
})

describe('the limit', () => {
  const long = 'x'.repeat(12)
  const picture = {type: 'image', attrs: {src: 'https://a.hk/1.jpg'}}

  test.each([
    ['takes what fits, a picture as one', [line('x'.repeat(9)), picture], 10],
    ['refuses the whole of what does not', [line(long)], 2],
  ])('%s', (_, content, length) => {
    const editor = open(10, line('ab'))
    editor.run({type: 'setContent', content})
    expect(state).toMatchObject({wordCount: length, isFull: length === 10})
  })

  test('lets a text that came in longer be written over, but not go on', () => {
    const editor = open(10, line(long + long))
    for (const length of [18, 25, 2 * 24]) editor.run({type: 'setContent', content: [line('x'.repeat(length))]})
    expect(state).toMatchObject({wordCount: 25, isFull: false})
  })
})

const textsOf = (nodes: EditorNode[] = []): string[] =>
  nodes.map(({text, content}) => text ?? textsOf(content).join(''))

test('a word that is still being put together is cut for whoever takes the text', () => {
  const editor = open(10, line('123456789'))
  tell(new Event('compositionstart', {bubbles: true}))
  editor.run({type: 'setContent', content: [line('123456789jiaoshi')]})
  editor.run({type: 'select', from: 17, to: 17})
  expect(textsOf(editor.getContent())).toEqual(['123456789j'])
})

describe('a paste', () => {
  // The page of these tests has no layout to scroll in.
  beforeAll(() =>
    Object.assign(Range.prototype, {getClientRects: () => [], getBoundingClientRect: () => new DOMRect()}),
  )

  function paste(html: string) {
    const data: Record<string, string> = {'text/html': html}
    const event = Object.assign(new Event('paste', {bubbles: true, cancelable: true}), {
      clipboardData: {getData: (type: string) => data[type] ?? '', files: [], items: [], types: ['text/html']},
    })
    tell(event)
  }
  test.each([
    ['many lines', 30, '<p>123456789</p>'.repeat(30), ['123456789', '123456789', '123456789', '123']],
    ['a family, which is one sign', 10, '<p>12345👨‍👩‍👧</p>', ['12345']],
    ['a list', 5, '<ul><li><p>123</p></li><li><p>456</p></li><li><p>789</p></li></ul>', ['12345']],
  ])('of %s keeps what fits', (_, limit, html, texts) => {
    const editor = open(limit)
    paste(html)
    expect(textsOf(editor.getContent())).toEqual(texts)
  })

  test.each([
    '<ul><li>一<ul><li>二<ol><li>三</li></ol></li></ul></li><li>四</li></ul>',
    '<ul><li>一</li><ul><li>二</li><ul><li>三</li></ul></ul><li>四</li></ul>',
  ])('makes points of their own from those of an inner list: %s', html => {
    const editor = open(0)
    paste(html)
    const [list] = editor.getContent()
    expect(textsOf(list?.content)).toEqual(['一', '二', '三', '四'])
  })

  test('makes lines from the rows of a table, also where a page frames it', () => {
    const editor = open(0)
    const row = (...cells: string[]) => `<tr>${cells.map(cell => `<td>${cell}</td>`).join('\n')}</tr>`
    const table = `<table>${row('初級', '', '<p><b>$400</b></p>', '45<br>分鐘')}${row('高級', '$500')}</table>`
    paste(`<table>${row(`<p>價目</p>${table}`)}</table>`)
    expect(textsOf(editor.getContent()).map(text => text.trim())).toEqual(['價目', '初級 $400 45 分鐘', '高級 $500'])
  })

  test('keeps only pictures that everybody can see', () => {
    const editor = open(0)
    paste(
      ['file:///C:/room.png', 'https://a.hk/1.jpg', 'http://a.hk/1.jpg']
        .map(src => `<p>A</p><img src="${src}">`)
        .join(''),
    )
    expect(editor.getContent().flatMap(({attrs}) => attrs?.src ?? [])).toEqual(['https://a.hk/1.jpg'])
  })
})

test('phones have the page of these sources', () => {
  execFileSync(process.execPath, ['scripts/editorPage.mjs', '--check'], {stdio: 'pipe'})
})
