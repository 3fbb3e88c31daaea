import {useRef} from 'react'
import {View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {UploadSVGIcon} from '@/Component/icons'
import {OwnText} from '@/Component/texts/OwnText'
import {triggerError, useAppDispatch} from '@/core'
import {FileUploader} from '@/core/uploads'
import {toolStyles} from './toolStyles'
import {useEditorState} from './useEditorBridge'
import type {EditorBridge} from './useEditorBridge'

const noRoom = (
  <OwnText
    id="profile.description.noRoomForPicture"
    defaultMessage="自我介紹已達字數上限，請先刪減文字，再加入圖片。"
    english="Your introduction has no room left. Shorten it first, then add the picture."
  />
)

interface PictureButtonProps {
  editor: EditorBridge
  /**
   * True from the opening of the upload sheet until the picture is in the text or the sheet is dismissed. It stays true
   * after a cancelled pick or a failed upload.
   */
  onUploading: (isUploading: boolean) => void
}

/** Uploads a picture and puts it at the end of the text. */
export function PictureButton({editor, onUploading}: PictureButtonProps) {
  const commonLabel = useCommonLabel()
  const dispatch = useAppDispatch()
  const caret = useRef(0)

  const leaveText = () => {
    caret.current = editor.getState()?.selection.from ?? 0
    editor.run({type: 'blur'})
  }
  const returnToText = () => {
    onUploading(false)
    editor.run({type: 'select', from: caret.current, to: caret.current})
    editor.run({type: 'focus'})
  }
  const append = async (src: string | string[]) => {
    const content = (await editor.getContent()) ?? []
    const image = {type: 'image', attrs: {src: String(src), alt: null, title: null}}
    editor.run({type: 'setContent', content: [...content, image, {type: 'paragraph'}]})
    editor.run({type: 'focus', at: 'end'})
    onUploading(false)
  }
  const showError = (errorMessage: string) => {
    editor.run({type: 'blur'})
    dispatch(triggerError({errorMessage}))
  }
  // Without room in the text, the picture would be uploaded for nothing.
  const isFull = useEditorState(editor, state => !!state?.isFull)
  const showFullError = () => void dispatch(triggerError({errorMessage: noRoom}, returnToText))
  return (
    <FileUploader
      mediaCategory="media"
      aria-label={commonLabel('picture')}
      onPressTrack={leaveText}
      onPress={isFull ? showFullError : undefined}
      onModalOpened={() => onUploading(true)}
      onModalClosed={returnToText}
      onUploadCompleted={src => void append(src)}
      onError={showError}
    >
      <View style={toolStyles.button}>
        <UploadSVGIcon width={20} height={20} />
      </View>
    </FileUploader>
  )
}
