import {type ReactNode, memo} from 'react'
import {type StyleProp, StyleSheet, Text, type TextStyle, View} from 'react-native'
import {ResponsiveFastImage} from '../pictures/ResponsiveFastImage'
import {typography} from '../tokens'
import {itemLines} from './itemLines'

/**
 * Renders stored rich-text documents. They were written with many versions of the editor, so their shape is not
 * trusted: anything unexpected is skipped.
 */

type Node = Record<string, unknown>
const isNode = (value: unknown): value is Node => typeof value === 'object' && value !== null && !Array.isArray(value)
const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
const textOf = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')

const fonts: Record<string, TextStyle> = {
  headline3: typography.BodyBold,
  headline4: typography.Small,
  body1: typography.SmallLight,
  caption: typography.Tiny,
}

/** The styles of a text leaf, the base style first. */
export function getTextStyles(leaf: Node): TextStyle[] {
  const styles = [
    typeof leaf.font === 'string' && Object.hasOwn(fonts, leaf.font)
      ? (fonts[leaf.font] ?? typography.SmallLight)
      : typography.SmallLight,
  ]
  if (leaf.bold === true) styles.push({fontWeight: '600'})
  const lines = [leaf.underline === true && 'underline', leaf.strikethrough === true && 'line-through'].filter(Boolean)
  if (lines.length) styles.push({textDecorationLine: lines.join(' ') as TextStyle['textDecorationLine']})
  return styles
}

export const Image = memo(function Image({uri}: {uri?: unknown}) {
  return typeof uri === 'string' && uri ? <ResponsiveFastImage source={{uri}} resizeMode="contain" /> : null
})

interface ParagraphProps {
  elements?: unknown
  textStyle?: StyleProp<TextStyle>
}

/** One continuous text, even if its leaves have different styles. An empty leaf among others is a line break. */
export const Paragraph = memo(function Paragraph({elements, textStyle}: ParagraphProps) {
  const leaves = listOf(elements).filter(isNode)
  const [first] = leaves
  if (!first) return null
  if (leaves.length === 1 && !textOf(first.text)) return <View style={styles.blankLine} />
  return (
    <Text style={[getTextStyles(first)[0], textStyle]}>
      {leaves.map((leaf, i) => (
        <Text key={i} style={[getTextStyles(leaf), textStyle]}>
          {textOf(leaf.text) || '\n'}
        </Text>
      ))}
    </Text>
  )
})

interface ListItemProps {
  elements?: unknown
  isNumbered?: boolean
}

/** All items of one list. */
export const ListItem = memo(function ListItem({elements, isNumbered = false}: ListItemProps) {
  return listOf(elements).map((child, i) => {
    if (!isNode(child) || isEmptyLine(child)) return null
    const hasMarker = child.type !== 'list' && child.type !== 'numbered-list' && child.type !== 'image'
    return (
      <View key={i} style={styles.row}>
        {hasMarker && (isNumbered ? <Text style={styles.number}>{i + 1}.</Text> : <Text style={styles.bullet}>•</Text>)}
        <View style={styles.content}>{contentOf(child)}</View>
      </View>
    )
  })
})

function contentOf(child: Node): ReactNode {
  switch (child.type) {
    case 'list-item':
      return <Paragraph elements={itemLines(listOf(child.children).filter(isNode))} />
    case 'image':
      return <Image uri={child.url} />
    case 'list':
    case 'numbered-list':
      return <ListItem elements={child.children} isNumbered={child.type === 'numbered-list'} />
    default:
      return null
  }
}

function isEmptyLine({type, children}: Node): boolean {
  const [only, ...others] = listOf(children)
  return (type === 'list-item' || type === 'paragraph') && !others.length && isNode(only) && !textOf(only.text)
}

interface RichDocumentProps {
  /** JSON text. */
  value: unknown
  /** How many nodes are shown. */
  limit?: number
  textStyle?: StyleProp<TextStyle>
}

export const RichDocument = memo(function RichDocument({value, limit, textStyle}: RichDocumentProps) {
  const nodes = parse(value)
  return nodes.map((node, i) => {
    if (limit !== undefined && i >= limit) return null
    const type = node.type ?? 'paragraph'
    const next = nodes[i + 1]
    const isEndOfGroup = !next || (next.type ?? 'paragraph') !== type
    return (
      <View key={i} style={isEndOfGroup && styles.gap}>
        {type === 'paragraph' ? (
          <Paragraph elements={node.children} textStyle={textStyle} />
        ) : (
          type !== 'list-item' && contentOf(node)
        )}
      </View>
    )
  })
})

function parse(value: unknown): Node[] {
  if (typeof value !== 'string') return []
  try {
    const nodes: unknown = JSON.parse(value)
    return Array.isArray(nodes) && nodes.every(isNode) ? nodes : []
  } catch {
    // A malformed document renders nothing, so that the rest of the page still works.
    return []
  }
}

const styles = StyleSheet.create({
  blankLine: {height: 12},
  row: {flexDirection: 'row'},
  content: {flex: 1},
  number: {...typography.SmallLight, minWidth: 16, marginRight: 4, textAlign: 'right'},
  bullet: {...typography.SmallLight, fontSize: 13, marginHorizontal: 4},
  gap: {marginBottom: 12},
})
