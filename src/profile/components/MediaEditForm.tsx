import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'
import {colorTokens} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'
import {AboveKeyboard, CaptionField, Footer, MediaPreview, MultiLineHeader} from '../form'
import type {MediaKind} from '../form'
import {useUnsavedText} from './unsavedText'

interface MediaEditFormProps<Id> {
  title: Displayable
  imageUrl: string
  isCover?: boolean
  isVideo?: boolean
  type: MediaKind
  id: Id
  subject?: string
  /** Needed only if `subject` is a text that failed to save. */
  savedSubject?: string
  onSave: (changed: {id: Id; subject: string}) => void
  onClose: () => void
}

/** Edits the caption of a photo or video, or the name of a licence, which is required. */
export function MediaEditForm<Id>({
  title,
  imageUrl,
  isCover,
  isVideo,
  type,
  id,
  subject = '',
  savedSubject = subject,
  onSave,
  onClose,
}: MediaEditFormProps<Id>) {
  const [text, setText] = useState(subject)
  useUnsavedText(() => text !== savedSubject)
  const save = () => {
    keyboard.dismiss()
    onSave({id, subject: text})
  }
  return (
    <View style={styles.screen}>
      <MultiLineHeader
        title={title}
        containerStyle={styles.header}
        leftIconButtonType={{type: 'close', onPress: onClose}}
      />
      <AboveKeyboard share={1 / 2.8}>
        <MediaPreview imageUrl={imageUrl} isCover={isCover} isVideo={isVideo} />
        <CaptionField type={type} value={text} onChange={setText} />
      </AboveKeyboard>
      <Footer
        rightButton={
          <Button
            color="appColor"
            disabled={type === 'license' && !text}
            onPress={save}
            label={<FormattedMessage id="viewComponent.profile.save" defaultMessage="儲存" />}
          />
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  // While the keyboard is up, the picture slides beneath the header.
  header: {zIndex: 1},
})
