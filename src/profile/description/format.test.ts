import {
  asStoredDescription,
  convertEditorToStoredBlocks,
  convertStoredBlocksToEditor,
  editorDescriptionOf,
  editorNodesOf,
  storedDescriptionOf,
} from './format'
import type {EditorNode} from './format'

const says = (text: string, ...marks: string[]): EditorNode => ({
  type: 'text',
  text,
  marks: marks.length ? marks.map(type => ({type})) : null,
})
const line = (...content: EditorNode[]): EditorNode =>
  content.length ? {type: 'paragraph', content} : {type: 'paragraph'}

test('everything the editor can write is unchanged after being stored and reopened', () => {
  const content: EditorNode[] = [
    line(says('數學補習', 'bold', 'headline3'), says('，'), says('小班', 'underline', 'strike', 'caption')),
    line(),
    line(says('地址：'), {type: 'hardBreak'}, says('旺角')),
    {
      type: 'bulletList',
      content: [
        {type: 'listItem', content: [line(says('小四至中六'))]},
        {type: 'listItem', content: [line()]},
      ],
    },
    {
      type: 'orderedList',
      attrs: {start: 1},
      content: [{type: 'listItem', content: [line(says('試堂', 'bold'), says('免費'))]}],
    },
    {type: 'image', attrs: {src: 'https://a.hk/room.jpg', alt: null, title: null}},
  ]
  expect(convertStoredBlocksToEditor(convertEditorToStoredBlocks(content))).toEqual(content)
})

test('nodes without a stored form are dropped; text with an unknown mark loses only the mark', () => {
  const content = [{type: 'heading', content: [says('標題')]}, line(says('斜體', 'italic')), {type: 'image'}]
  expect(convertEditorToStoredBlocks(content)).toEqual([
    {type: 'paragraph', children: [{text: '斜體'}]},
    {type: 'image', url: '', children: [{text: ''}], loading: false},
  ])
})

test('the paragraphs of a list item become lines, even if a stored item has no separators', () => {
  const item = {type: 'listItem', content: [line(says('一')), line(says('二'))]}
  expect(convertEditorToStoredBlocks([{type: 'bulletList', content: [item]}])).toEqual([
    {type: 'list', children: [{type: 'list-item', children: [{text: '一'}, {text: ''}, {text: '二'}]}]},
  ])
  expect(
    convertStoredBlocksToEditor([
      {type: 'list', children: [{type: 'list-item', children: [{text: '一'}, {text: '二'}]}]},
    ]),
  ).toEqual([
    {type: 'bulletList', content: [{type: 'listItem', content: [line(says('一'), {type: 'hardBreak'}, says('二'))]}]},
  ])
})

test('untyped paragraphs and nested lists from outside the app keep their text', () => {
  const item = (text: string) => ({type: 'list-item' as const, children: [{text}]})
  const inner = {type: 'numbered-list' as const, children: [item('初中'), item('高中')]}
  expect(
    convertStoredBlocksToEditor([
      {children: [{text: '數學'}]},
      {type: 'list', children: [item('小學'), inner, item('大學')]},
    ]),
  ).toEqual([
    line(says('數學')),
    {
      type: 'bulletList',
      content: ['小學', '初中', '高中', '大學'].map(text => ({type: 'listItem', content: [line(says(text))]})),
    },
  ])
})

test.each([
  ['2015', 'a JSON number'],
  ['{"a":1}', 'a JSON object'],
  ['[1]', 'a list without blocks'],
  ['第一行\n第二行', 'two lines of text'],
])('%j, %s, is stored as one paragraph of text', text => {
  const stored = JSON.stringify([{type: 'paragraph', children: [{text}]}])
  expect(storedDescriptionOf(text)).toBe(stored)
  expect(asStoredDescription(text)).toBe(stored)
})

test('line breaks in a text become nodes as soon as it is opened in the editor', () => {
  const apart = [line(says('第一行'), {type: 'hardBreak'}, {type: 'hardBreak'}, says('第二行'))]
  const text = '第一行\n\r\n第二行'
  expect(editorNodesOf(text)).toEqual(apart)
  expect(convertStoredBlocksToEditor([{type: 'paragraph', children: [{text}]}])).toEqual(apart)
})

test('an empty introduction stays empty', () => {
  expect([storedDescriptionOf(undefined), storedDescriptionOf(''), asStoredDescription('')]).toEqual(['', '', ''])
})

test.each([
  ['not JSON', 'JSON'],
  ['[{"type":"list"}]', 'JSON'],
  ['[{"type":"paragraph","children":[{"text":"a"}]}]', 'TEXT'],
])('the stored introduction %j in the format %s opens unchanged', (description, format) => {
  expect(editorDescriptionOf(description, format)).toBe(description)
})
