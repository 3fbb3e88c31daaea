import {postApi, useMutationWithError} from '@/core'
import {convertEditorToStoredBlocks, linesOf} from './format'
import type {EditorNode} from './format'
import {SHORTEST_INTRODUCTION} from './types'
import type {EditorBridge} from './useEditorBridge'

/**
 * The whole sentences with which a text begins, as many as fit; the back end knows of no limit. Where they would be
 * too few for an introduction, the text breaks off in the middle of one.
 */
export function beginningOf(text: string, limit: number): string {
  if (!limit || text.length <= limit) return text
  const ends = [...text.matchAll(/[。！？!?…]+[」』”’）)]*|\.(?=\s)|\n/g)].map(end => end.index + end[0].length)
  const sentences = text.slice(0, ends.findLast(end => end <= limit) ?? 0).trimEnd()
  // Half an emoji is no sign.
  return sentences.length >= SHORTEST_INTRODUCTION ? sentences : text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '')
}

/** Lets the back end rewrite the text. A failure is told, and the text stays. */
export function useEnhancedText(editor: EditorBridge, categoryLabel?: string) {
  const {mutate, isLoading} = useMutationWithError<{output?: string}, EditorNode[]>(
    content => {
      const input = JSON.stringify({categoryLabel, content: JSON.stringify(convertEditorToStoredBlocks(content))})
      return postApi('/api/ai/simple', {data: {action: 'enhanceProfile', input}})
    },
    {
      onSuccess: ({data}) => {
        if (typeof data?.output !== 'string' || !data.output) return
        const text = beginningOf(data.output, editor.settings.textLimit)
        editor.run({type: 'setContent', content: [{type: 'paragraph', content: linesOf(text)}]})
      },
    },
  )
  const enhance = async () => {
    if (isLoading) return
    const content = await editor.getContent()
    if (content) mutate(content)
  }
  return {isEnhancing: isLoading, enhance}
}
