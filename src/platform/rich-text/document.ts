/** Formatting of a text node, such as bold or a font. */
export interface EditorMark {
  type: string
  attrs?: Record<string, unknown>
}

export interface EditorNode {
  type: string
  attrs?: Record<string, unknown>
  content?: EditorNode[]
  text?: string
  marks?: EditorMark[] | null
}

export interface EditorDocument {
  type: 'doc'
  content: EditorNode[]
}
