import {useEffect, useImperativeHandle, useRef} from 'react'
import {useForm} from 'react-final-form'
import {useStableCallback} from '@/Component/hooks'
import {MIN_INTRODUCTION_LENGTH} from './types'
import type {DescriptionProps} from './types'
import type {EditorBridge} from './useEditorBridge'

/**
 * Copies the editor's text to the form's field, but not while the pro is typing. After a press on "complete" or the AI
 * button the field follows the editor until that is focused again, so it also receives the text that the AI returns.
 */
export function useDescriptionField(
  editor: EditorBridge,
  {ref, fieldName = 'description'}: DescriptionProps,
): () => void {
  const form = useForm()
  /** Whether the field follows the editor. */
  const isFollowing = useRef(false)

  const copyToField = useStableCallback(async () => {
    const content = await editor.getContent()
    if (!content) return
    const isLongEnough = (editor.getState()?.wordCount ?? 0) >= MIN_INTRODUCTION_LENGTH
    form.change(fieldName, isLongEnough ? JSON.stringify(content) : undefined)
  })
  useEffect(() => {
    let wasFocused = false
    return editor.subscribe(() => {
      const isFocused = !!editor.getState()?.isFocused
      if (isFocused && !wasFocused) isFollowing.current = false
      wasFocused = isFocused
      if (!isFocused && isFollowing.current) void copyToField()
    })
  }, [editor, copyToField])

  const finish = useStableCallback(() => {
    isFollowing.current = true
    editor.run({type: 'blur'})
  })
  useImperativeHandle(ref, () => ({complete: copyToField, isChanged: () => !!editor.getState()?.canUndo}), [
    editor,
    copyToField,
  ])
  return finish
}
