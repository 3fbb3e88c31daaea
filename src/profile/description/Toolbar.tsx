import {useState} from 'react'
import {Pressable, ScrollView, StyleSheet, Text} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import type {CommonLabel} from '@/Component/displayable'
import {useIsKeyboardUp} from '@/Component/hooks'
import {
  BoldSVGIcon,
  ListRoundSVGIcon,
  NumberedListSVGIcon,
  RedoSVGIcon,
  StrikethroughSVGIcon,
  UnderlineSVGIcon,
  UndoSVGIcon,
} from '@/Component/icons'
import type {Icon} from '@/Component/icons'
import {useCloseOnBack} from '@/Component/layers/ModalLayer'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {EditorTools} from '@/platform/rich-text'
import type {EditorCommand, EditorState, Format} from '@/platform/rich-text'
import {fontAt, FontPicker} from './FontPicker'
import {PictureButton} from './PictureButton'
import {toolStyles} from './toolStyles'
import {useEditorState} from './useEditorBridge'
import type {EditorBridge} from './useEditorBridge'

interface ToolbarItem {
  name: CommonLabel
  image: Icon
  command: EditorCommand
  active?: (state: EditorState) => boolean
  disabled: (state: EditorState) => boolean
}

const step = (name: 'undo' | 'redo', image: Icon, disabled: ToolbarItem['disabled']): ToolbarItem => ({
  name,
  image,
  command: {type: name},
  disabled,
})
const toggle = (name: CommonLabel, image: Icon, format: Format): ToolbarItem => ({
  name,
  image,
  command: {type: 'toggle', format},
  active: state => state.active.includes(format),
  disabled: state => !state.possible.includes(format),
})

const steps = [step('undo', UndoSVGIcon, state => !state.canUndo), step('redo', RedoSVGIcon, state => !state.canRedo)]
const formats = [
  toggle('bold', BoldSVGIcon, 'bold'),
  toggle('underline', UnderlineSVGIcon, 'underline'),
  toggle('strikethrough', StrikethroughSVGIcon, 'strike'),
  toggle('bulletedList', ListRoundSVGIcon, 'bulletList'),
  toggle('numberedList', NumberedListSVGIcon, 'orderedList'),
]

/** The formatting tools, shown only while the pro is writing. */
export function Toolbar({editor}: {editor: EditorBridge}) {
  const isKeyboardUp = useIsKeyboardUp()
  const isFocused = useEditorState(editor, state => !!state?.isFocused)
  const [isPickingFont, setIsPickingFont] = useState(false)
  const [isUploading, setIsUploading] = useState(false)
  const isShown = isPickingFont || isUploading || (isKeyboardUp && isFocused)

  const openFonts = () => {
    setIsPickingFont(true)
    editor.run({type: 'blur'})
  }
  const closeFonts = () => {
    setIsPickingFont(false)
    editor.run({type: 'focus'})
  }
  useCloseOnBack(isPickingFont, closeFonts)
  /** The default font has no format: picking it turns off the current one. */
  const pickFont = (picked?: Format) => {
    const format = picked ?? fontAt(editor.getState()).format
    closeFonts()
    if (format) editor.run({type: 'toggle', format})
  }
  // Touching the text brings back the keyboard, so the font picker closes.
  const [wasFocused, setWasFocused] = useState(isFocused)
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused)
    if (isFocused) setIsPickingFont(false)
  }
  return (
    // Hidden rather than unmounted, because the picture button may still be waiting for an upload.
    <EditorTools style={!isShown && styles.hidden}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="always"
        style={styles.bar}
        contentContainerStyle={styles.buttons}
      >
        {steps.map(item => (
          <ToolButton key={item.name} editor={editor} item={item} />
        ))}
        <FontButton editor={editor} isOpen={isPickingFont} onPress={isPickingFont ? closeFonts : openFonts} />
        {formats.map(item => (
          <ToolButton key={item.name} editor={editor} item={item} />
        ))}
        <PictureButton editor={editor} onUploading={setIsUploading} />
      </ScrollView>
      {isPickingFont && <FontPicker onPick={pickFont} />}
    </EditorTools>
  )
}

function ToolButton({
  editor,
  item: {name, image: ToolIcon, command, active, disabled},
}: {
  editor: EditorBridge
  item: ToolbarItem
}) {
  const commonLabel = useCommonLabel()
  const isActive = useEditorState(editor, state => !!state && !!active?.(state))
  const isDisabled = useEditorState(editor, state => !state || disabled(state))
  return (
    // Not a `Touchable`, which ignores quick repeated presses: undo is often pressed many times in a row.
    <Pressable
      role="button"
      aria-label={commonLabel(name)}
      aria-pressed={active && isActive}
      disabled={isDisabled}
      onPress={() => editor.run(command)}
      style={[toolStyles.button, isActive && toolStyles.active]}
    >
      <ToolIcon
        width={20}
        height={20}
        color={isDisabled ? colorTokens.grey20 : isActive ? appColors.main : colorTokens.black}
      />
    </Pressable>
  )
}

function FontButton({editor, isOpen, onPress}: {editor: EditorBridge; isOpen: boolean; onPress: () => void}) {
  const font = useEditorState(editor, state => fontAt(state).label)
  const commonLabel = useCommonLabel()
  return (
    <Touchable
      aria-label={`${commonLabel('font')} ${font}`}
      aria-expanded={isOpen}
      onPress={onPress}
      style={[toolStyles.button, styles.font, isOpen && toolStyles.active]}
    >
      <Text style={styles.fontName}>{font}</Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  hidden: {display: 'none'},
  bar: {flexGrow: 0, borderTopWidth: 1, borderTopColor: colorTokens.grey10, backgroundColor: colorTokens.white},
  buttons: {paddingVertical: 4, paddingHorizontal: 8, columnGap: 2},
  font: {paddingHorizontal: 8, borderWidth: 1, borderColor: colorTokens.grey10, borderRadius: 3},
  fontName: {...typography.BodyRegular, color: colorTokens.grey},
})
