import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {RichText} from '@/platform/rich-text'
import {Toolbar} from './Toolbar'
import {SHORTEST_INTRODUCTION} from './types'
import {useEditorState} from './useEditorBridge'
import type {EditorBridge} from './useEditorBridge'

/** The text with its counter; while one writes, the tools stand between it and the keyboard. */
export function RichTextEditor({editorBridge}: {editorBridge: EditorBridge}) {
  const {formatMessage} = useIntl()
  return (
    // It knows its place on the page, but not the bar above the page.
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
      {/* The placeholder says so in an empty text; with the first letter it has gone. */}
      {!!wordCount && wordCount < SHORTEST_INTRODUCTION && <Text style={styles.count}>{placeholder}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  counter: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, paddingVertical: 8, paddingHorizontal: 16},
  count: {...typography.Tiny, color: colorTokens.grey},
})
