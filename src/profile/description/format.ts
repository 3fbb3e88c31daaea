/**
 * Converts a profile's introduction between the blocks that are stored and displayed, and the nodes that the editor
 * works on. Only blocks are sent to the back end. The imports are relative, because the sandbox uses this file too and
 * does not know the alias `@/`.
 */
import {itemLines} from '../../Component/texts/itemLines'
import type {EditorNode} from '../../platform/rich-text/document'

export type {EditorDocument, EditorNode} from '../../platform/rich-text/document'

type DescriptionFont = 'headline3' | 'headline4' | 'caption'

/** A piece of text with the same formatting throughout. */
export interface DescriptionRun {
  text: string
  bold?: true
  underline?: true
  strikethrough?: true
  font?: DescriptionFont
}

interface DescriptionListItem {
  type: 'list-item'
  children: DescriptionRun[]
}

interface DescriptionList<Item> {
  type: 'list' | 'numbered-list'
  children: Item[]
}

export type DescriptionBlock =
  | {type: 'paragraph'; children: DescriptionRun[]}
  | DescriptionList<DescriptionListItem>
  | {type: 'image'; url: string; children: DescriptionRun[]; loading: false}

const isFont = (name: string): name is DescriptionFont => ['headline3', 'headline4', 'caption'].includes(name)

function runOf({type, text = '', marks}: EditorNode): DescriptionRun {
  const run: DescriptionRun = {text: ''}
  // A line break, or a list inside a list item, becomes an empty run.
  if (type !== 'text') return run
  run.text = text
  for (const mark of marks ?? []) {
    if (mark.type === 'bold') run.bold = true
    else if (mark.type === 'underline') run.underline = true
    else if (mark.type === 'strike') run.strikethrough = true
    else if (isFont(mark.type)) run.font = mark.type
  }
  return run
}

const runsOf = ({content}: EditorNode): DescriptionRun[] => (content?.length ? content.map(runOf) : [{text: ''}])

/** The paragraphs of a list item are stored as lines, separated by empty runs. */
const itemOf = ({content = []}: EditorNode): DescriptionListItem => ({
  type: 'list-item',
  children: runsOf({
    type: 'paragraph',
    content: content.flatMap(({content: line = []}, i) => (i ? [{type: 'hardBreak'}, ...line] : line)),
  }),
})

/** Nodes without a stored form, such as tables and quotes, are dropped. */
export function convertEditorToStoredBlocks(content: readonly EditorNode[]): DescriptionBlock[] {
  return content.flatMap((node): DescriptionBlock[] => {
    switch (node.type) {
      case 'paragraph':
        return [{type: 'paragraph', children: runsOf(node)}]
      case 'bulletList':
        return [{type: 'list', children: (node.content ?? []).map(itemOf)}]
      case 'orderedList':
        return [{type: 'numbered-list', children: (node.content ?? []).map(itemOf)}]
      case 'image': {
        const src = node.attrs?.src
        return [{type: 'image', url: typeof src === 'string' ? src : '', children: [{text: ''}], loading: false}]
      }
      default:
        return []
    }
  })
}

/**
 * Turns line breaks in a text into nodes. The editor would do that itself on the first keystroke, and interrupt the
 * word that an input method is composing.
 */
export const linesOf = (text: string, marks: EditorNode['marks'] = null): EditorNode[] =>
  text
    .split(/\r\n?|\n/)
    .flatMap((line, index): EditorNode[] => [
      ...(index ? [{type: 'hardBreak'}] : []),
      ...(line ? [{type: 'text', text: line, marks}] : []),
    ])

function textNodesOf({text, bold, underline, strikethrough, font}: DescriptionRun): EditorNode[] {
  const types = [bold && 'bold', underline && 'underline', strikethrough && 'strike', font && isFont(font) && font]
  const marks = types.flatMap(type => (type ? [{type}] : []))
  return linesOf(text, marks.length ? marks : null)
}

/** The editor has no empty text nodes. An empty run between others means a line break. */
function paragraphOf(runs: readonly DescriptionRun[] = []): EditorNode {
  if (!runs.some(({text}) => text)) return {type: 'paragraph'}
  return {type: 'paragraph', content: runs.flatMap(run => (run.text ? textNodesOf(run) : [{type: 'hardBreak'}]))}
}

/** Introductions from outside the app may have nested lists and paragraphs without a type. The app displays both. */
type ListPart = DescriptionListItem | DescriptionList<ListPart>
type KnownBlock = DescriptionBlock | DescriptionList<ListPart> | {type?: undefined; children: DescriptionRun[]}

/** The editor has no nested lists, so inner items become outer ones. */
const listNodesOf = (parts: readonly ListPart[]): EditorNode[] =>
  parts.flatMap((part): EditorNode[] => {
    switch (part.type) {
      case 'list-item':
        return [{type: 'listItem', content: [paragraphOf(itemLines(part.children))]}]
      case 'list':
      case 'numbered-list':
        return listNodesOf(part.children)
      default:
        return []
    }
  })

/** Blocks of an unknown type are left out. */
export function convertStoredBlocksToEditor(blocks: readonly KnownBlock[]): EditorNode[] {
  return blocks.flatMap((block): EditorNode[] => {
    switch (block.type) {
      case undefined:
      case 'paragraph':
        return [paragraphOf(block.children)]
      case 'list':
        return [{type: 'bulletList', content: listNodesOf(block.children)}]
      case 'numbered-list':
        return [{type: 'orderedList', attrs: {start: 1}, content: listNodesOf(block.children)}]
      case 'image':
        return [{type: 'image', attrs: {src: block.url, alt: null, title: null}}]
      default:
        return []
    }
  })
}

/** A plain text can be valid JSON, such as "2015"; only an array of objects is a document. */
function parseList<Item>(text: string): Item[] | undefined {
  try {
    const value: unknown = JSON.parse(text)
    const isList = Array.isArray(value) && value.every(item => typeof item === 'object' && item !== null)
    return isList ? (value as Item[]) : undefined
  } catch {
    // A plain text.
    return undefined
  }
}

/** The editor nodes that a form holds as JSON; undefined for a plain text. */
function parseNodes(description: string): EditorNode[] | undefined {
  const nodes = parseList<EditorNode>(description)
  return nodes?.every(({type}) => typeof type === 'string') ? nodes : undefined
}

/** The editor's nodes of a form's introduction; a plain text becomes one paragraph. */
export const editorNodesOf = (description = ''): EditorNode[] =>
  description ? (parseNodes(description) ?? [{type: 'paragraph', content: linesOf(description)}]) : []

const asParagraph = (text: string) => JSON.stringify([{type: 'paragraph', children: [{text}]}])

/**
 * The value to store for a form's introduction, in the format "JSON". A plain text becomes a single run, which keeps
 * its line breaks.
 */
export function storedDescriptionOf(description = ''): string {
  const nodes = parseNodes(description)
  return nodes ? JSON.stringify(convertEditorToStoredBlocks(nodes)) : description && asParagraph(description)
}

/** A key to compare introductions by: texts that read the same are equal, however their line breaks are stored. */
export const wordingOf = (description = ''): string =>
  JSON.stringify(convertEditorToStoredBlocks(editorNodesOf(description)))

/** A text that already is a list of stored blocks stays as it is; any other becomes one paragraph. */
export const asStoredDescription = (text = ''): string => (!text || parseList(text) ? text : asParagraph(text))

/** Converts a stored introduction to editor nodes, as JSON. Plain and malformed texts stay as they are. */
export function editorDescriptionOf(description: string | undefined, format: string | undefined): string | undefined {
  const blocks = description && format === 'JSON' ? parseList<DescriptionBlock>(description) : undefined
  if (!blocks) return description
  try {
    return JSON.stringify(convertStoredBlocksToEditor(blocks))
  } catch {
    // Malformed, such as a list without items: keep the text, so that nothing is lost.
    return description
  }
}
