/** @jest-environment jsdom */
import {execFileSync} from 'node:child_process'
import type {EditorNode, EditorState} from '../types'
import {createEditor} from './createEditor'

const line = (text: string): EditorNode => ({type: 'paragraph', content: [{type: 'text', text}]})
let state: EditorState

function open(textLimit: number, ...content: EditorNode[]) {
  const settings = {textLimit, placeholder: '', initialContent: {type: 'doc' as const, content}}
  return createEditor(document.body.appendChild(document.createElement('div')), settings, 'Text', told => { state = told })
}

test('a text has one font at most', () => {
  const editor = open(0, line('Piano'))
  editor.run({type: 'select', from: 1, to: 6})
  for (const format of ['headline3', 'bold', 'caption'] as const) editor.run({type: 'toggle', format})
  expect(state.active).toEqual(['bold', 'caption'])
  editor.run({type: 'toggle', format: 'caption'})
  expect(editor.getContent()).toEqual([{type: 'paragraph', content: [{type: 'text', text: 'Piano', marks: [{type: 'bold'}]}]}])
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
    expect(state.wordCount).toBe(length)
  })

  test('lets a text that came in longer shrink, and no more', () => {
    const editor = open(10, line(long + long))
    expect(state.wordCount).toBe(24)
    for (const length of [20, 22]) editor.run({type: 'setContent', content: [line('x'.repeat(length))]})
    expect(state.wordCount).toBe(20)
  })
})

test('phones have the page of these sources', () => {
  execFileSync(process.execPath, ['scripts/editorPage.mjs', '--check'], {stdio: 'pipe'})
})
