import {postApi, useMutationWithError} from '@/core'
import {convertEditorToStoredBlocks} from './format'
import type {EditorNode} from './format'
import type {EditorBridge} from './useEditorBridge'

/** Lets the back end rewrite the text. A failure is told, and the text stays. */
export function useEnhancedText(editor: EditorBridge, categoryLabel?: string) {
  const {mutate, isLoading} = useMutationWithError<{output?: string}, EditorNode[]>(content => {
    const input = JSON.stringify({categoryLabel, content: JSON.stringify(convertEditorToStoredBlocks(content))})
    return postApi('/api/ai/simple', {data: {action: 'enhanceProfile', input}})
  }, {
    onSuccess: ({data}) => {
      const text = data?.output
      if (typeof text === 'string' && text) editor.run({type: 'setContent', content: [{type: 'paragraph', content: [{type: 'text', text}]}]})
    },
  })
  const enhance = async () => {
    if (isLoading) return
    const content = await editor.getContent()
    if (content) mutate(content)
  }
  return {isEnhancing: isLoading, enhance}
}
