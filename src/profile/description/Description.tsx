import {useEffect} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {getKeyboardHeight as useKeyboardHeight, useIsKeyboardUp} from '@/Component/hooks'
import {colorTokens, HEIGHT, typography, WIDTH} from '@/Component/tokens'
import {EditorTools} from '@/platform/rich-text'
import {AIEditButton, AIEditing} from './AIEdit'
import {RichTextEditor} from './RichTextEditor'
import {MIN_INTRODUCTION_LENGTH} from './types'
import type {DescriptionProps} from './types'
import {useDescriptionField} from './useDescriptionField'
import {useEditorBridge, useEditorState} from './useEditorBridge'
import {useEnhancedText} from './useEnhancedText'

/** The editor for a profile's introduction. */
export function Description(props: DescriptionProps) {
  const {textLimit = 1000, categoryLabel, initialContent, onReadyChange} = props
  const {formatMessage} = useIntl()
  const placeholder = formatMessage({id: 'profile.description.minLengthWarning', defaultMessage: '字數不可少於50個字'})
  const editor = useEditorBridge({textLimit, placeholder, initialContent})
  const isLongEnough = useEditorState(editor, state => (state?.wordCount ?? 0) >= MIN_INTRODUCTION_LENGTH)
  useEffect(() => onReadyChange?.(isLongEnough), [isLongEnough, onReadyChange])
  const isKeyboardUp = useIsKeyboardUp()
  // With the keyboard up, a small phone has hardly a line left for the text, so the advice is hidden.
  const [keyboardHeight] = useKeyboardHeight()
  const hasLittleRoom = HEIGHT - keyboardHeight < 420
  const finish = useDescriptionField(editor, props)
  const {isEnhancing, enhance} = useEnhancedText(editor, categoryLabel)
  return (
    <View style={styles.screen}>
      <EditorTools style={styles.header}>
        <View style={styles.titleRow}>
          <Text role="heading" style={styles.title}>
            <FormattedMessage id="profile.description.editHeader" defaultMessage="撰寫自我介紹" />
          </Text>
          <View style={styles.buttons}>
            <AIEditButton
              disabled={!isLongEnough}
              onPress={() => {
                finish()
                void enhance()
              }}
            />
            {isKeyboardUp && (
              <Touchable hitSlop={12} onPress={finish}>
                <Text style={typography.Small}>
                  <FormattedMessage id="profile.description.complete" defaultMessage="完成" />
                </Text>
              </Touchable>
            )}
          </View>
        </View>
        {!hasLittleRoom && (
          <Text style={styles.brief}>
            <FormattedMessage
              id="profile.description.brief"
              defaultMessage="以友善的問候開場，給人留下好印象！接著簡單介紹你的專業資格和服務經驗，並分享成功案例，讓用戶更信任你的能力和價值。"
            />
          </Text>
        )}
      </EditorTools>
      <RichTextEditor editorBridge={editor} />
      <AIEditing visible={isEnhancing} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  header: {
    paddingTop: 8,
    paddingHorizontal: 16,
    paddingBottom: 16,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.surfaceOverlay,
  },
  titleRow: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4},
  title: {...(WIDTH < 360 ? typography.BodyTitle : typography.Title2), flexGrow: 1},
  buttons: {flexDirection: 'row', alignItems: 'center', columnGap: WIDTH < 360 ? 8 : 16, marginLeft: 'auto'},
  brief: {...typography.SmallLight, color: colorTokens.grey, marginTop: 10},
})
