import {useEffect, useImperativeHandle, useRef} from 'react'
import {useForm} from 'react-final-form'
import {useSteady} from '@/Component/hooks'
import {SHORTEST_INTRODUCTION} from './types'
import type {DescriptionProps} from './types'
import type {EditorBridge} from './useEditorBridge'

/**
 * Hands the editor's text to the form. Typing alone changes no field: it takes part from a press on "complete" until
 * the text is written in again, and so gets what the AI makes of it as well.
 */
export function useDescriptionField(
  editor: EditorBridge,
  {ref, fieldName = 'description'}: DescriptionProps,
): () => void {
  const form = useForm()
  const isFinishing = useRef(false)

  const handOver = useSteady(async () => {
    const content = await editor.getContent()
    if (!content) return
    const isLongEnough = (editor.getState()?.wordCount ?? 0) >= SHORTEST_INTRODUCTION
    form.change(fieldName, isLongEnough ? JSON.stringify(content) : undefined)
  })
  useEffect(() => {
    let wasFocused = false
    return editor.subscribe(() => {
      const isFocused = !!editor.getState()?.isFocused
      if (isFocused && !wasFocused) isFinishing.current = false
      wasFocused = isFocused
      if (!isFocused && isFinishing.current) void handOver()
    })
  }, [editor, handOver])

  const finish = useSteady(() => {
    isFinishing.current = true
    editor.run({type: 'blur'})
  })
  useImperativeHandle(ref, () => ({complete: handOver, isChanged: () => !!editor.getState()?.canUndo}), [
    editor,
    handOver,
  ])
  return finish
}
