import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {RichText} from '@/platform/rich-text'
import {Toolbar} from './Toolbar'
import {MIN_INTRODUCTION_LENGTH} from './types'
import {useEditorState} from './useEditorBridge'
import type {EditorBridge} from './useEditorBridge'

/** The text with its character counter. While the pro is typing, the toolbar appears above the keyboard. */
export function RichTextEditor({editorBridge}: {editorBridge: EditorBridge}) {
  const {formatMessage} = useIntl()
  return (
    // The offset is the header's height: the view only knows its position below the header.
    <KeyboardAvoidingView style={styles.fill} keyboardVerticalOffset={dimensions.navbarHeight}>
      <Counter editor={editorBridge} />
      <RichText
        ref={editorBridge.handle}
        settings={editorBridge.settings}
        onState={editorBridge.onState}
        style={styles.fill}
        title={formatMessage({id: 'profile.description.editHeader', defaultMessage: '撰寫自我介紹'})}
      />
      <Toolbar editor={editorBridge} />
    </KeyboardAvoidingView>
  )
}

function Counter({editor}: {editor: EditorBridge}) {
  const wordCount = useEditorState(editor, state => state?.wordCount)
  const {textLimit, placeholder} = editor.settings
  return (
    <View style={styles.counter}>
      <Text style={styles.count}>
        {wordCount} / {textLimit}
      </Text>
      {/* The placeholder says the same, but disappears with the first letter. */}
      {!!wordCount && wordCount < MIN_INTRODUCTION_LENGTH && <Text style={styles.count}>{placeholder}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  counter: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, paddingVertical: 8, paddingHorizontal: 16},
  count: {...typography.Tiny, color: colorTokens.grey},
})
