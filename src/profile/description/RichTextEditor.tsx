import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {RichText} from '@/platform/rich-text'
import {Toolbar} from './Toolbar'
import {useEditorState} from './useEditorBridge'
import type {EditorBridge} from './useEditorBridge'

interface RichTextEditorProps {
  editorBridge: EditorBridge
  /** What stands above the editor on the screen. */
  keyboardOffset?: number
}

/** The text with its counter; while one writes, the tools stand between it and the keyboard. */
export function RichTextEditor({editorBridge, keyboardOffset = dimensions.navbarHeight}: RichTextEditorProps) {
  const {formatMessage} = useIntl()
  return (
    <KeyboardAvoidingView style={styles.fill} keyboardVerticalOffset={keyboardOffset}>
      <Counter editor={editorBridge} />
      <RichText ref={editorBridge.handle} settings={editorBridge.settings} onState={editorBridge.onState} style={styles.fill}
        title={formatMessage({id: 'profile.description.editHeader', defaultMessage: '撰寫自我介紹'})} />
      <Toolbar editor={editorBridge} />
    </KeyboardAvoidingView>
  )
}

function Counter({editor}: {editor: EditorBridge}) {
  const wordCount = useEditorState(editor, state => state?.wordCount)
  return <View style={styles.counter}><Text style={styles.count}>{wordCount} / {editor.settings.textLimit}</Text></View>
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  counter: {paddingVertical: 8, paddingHorizontal: 16},
  count: {...typography.Tiny, color: colorTokens.grey},
})
