import {postApi, useMutationWithError} from '@/core'
import {convertEditorToStoredBlocks, linesOf} from './format'
import type {EditorNode} from './format'
import {MIN_INTRODUCTION_LENGTH} from './types'
import type {EditorBridge} from './useEditorBridge'

/**
 * Cuts a text to the limit after its last complete sentence, since the AI does not know the limit. If that would leave
 * too little for an introduction, it cuts in mid-sentence.
 */
export function truncateText(text: string, limit: number): string {
  if (!limit || text.length <= limit) return text
  const ends = [...text.matchAll(/[。！？!?…]+[」』”’）)]*|\.(?=\s)|\n/g)].map(end => end.index + end[0].length)
  const sentences = text.slice(0, ends.findLast(end => end <= limit) ?? 0).trimEnd()
  // Don't leave half an emoji at the end.
  return sentences.length >= MIN_INTRODUCTION_LENGTH ? sentences : text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '')
}

/** Has the AI rewrite the text. If that fails, an error is shown and the text stays. */
export function useEnhancedText(editor: EditorBridge, categoryLabel?: string) {
  const {mutate, isLoading} = useMutationWithError<{output?: string}, EditorNode[]>(
    content => {
      const input = JSON.stringify({categoryLabel, content: JSON.stringify(convertEditorToStoredBlocks(content))})
      return postApi('/api/ai/simple', {data: {action: 'enhanceProfile', input}})
    },
    {
      onSuccess: ({data}) => {
        if (typeof data?.output !== 'string' || !data.output) return
        const text = truncateText(data.output, editor.settings.textLimit)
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
