import {useRef, useState} from 'react'
import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {ImageSourcePropType} from 'react-native'
import {IconSlot} from '@/Component/buttons/IconSlot'
import type {IconSource} from '@/Component/buttons/IconSlot'
import {DownSVGIcon} from '@/Component/icons'
import type {FieldBinding} from '@/Component/fields/binding'
import {TextInput} from '@/Component/fields/legacy/TextInput'
import {PlatformTouchable} from '@/Component/buttons/PlatformTouchable'
import {colorsV1, dimensions, HEIGHT, isAndroid, typographyV1} from '@/Component/tokens'
import {menuPositionOf} from './menuPosition'
import {PickerMenu} from './PickerMenu'
import type {PickerMenuPosition} from './PickerMenu'

export interface PickerItem<Value> {
  label: string
  value: Value
  /** Shown in the closed picker in place of the label or content. */
  displayText?: string
  /** Rendered instead of the label: in the menu, and in the closed picker while the item is chosen. */
  content?: ReactElement
  disabled?: boolean
  /** The reason, shown in brackets after the label. */
  disabledText?: string
  leftIcon?: ImageSourcePropType
}

interface SelectPickerProps<Value> extends Partial<FieldBinding<Value>> {
  label?: string
  items: readonly PickerItem<Value>[]
  /** The value to show if the picker isn't bound to a form field. */
  defaultValue?: Value
  disabled?: boolean
  trailingIconSrc?: IconSource
  showErrorStyle?: boolean
  hideAssistiveSpace?: boolean
  /** Set if the screen extends under Android's status bar. The menu is then placed higher by the height of that bar. */
  isTranslucentBar?: boolean
  onSelected?: (value: Value) => void
  /** Called only when the menu opens for the first time. */
  logGAEventOnce?: () => void
}

/** Looks like a text field and opens a menu of its choices. */
export function SelectPicker<Value>(props: SelectPickerProps<Value>) {
  const {input, meta, label, items, disabled = false, hideAssistiveSpace = false, isTranslucentBar = false} = props
  const field = useRef<View>(null)
  const isLogged = useRef(false)
  const [menu, setMenu] = useState<PickerMenuPosition>()
  const value = input ? input.value : props.defaultValue
  const chosen = items.find(item => item.value === value)
  const shown = chosen?.displayText ?? chosen?.label ?? ''

  const open = () => {
    if (!isLogged.current) {
      isLogged.current = true
      props.logGAEventOnce?.()
    }
    input?.onFocus?.()
    field.current?.measureInWindow((left, y, width, height) => {
      const {top, listHeight} = menuPositionOf({top: y, height}, items.length, HEIGHT, !hideAssistiveSpace)
      const bar = isAndroid && isTranslucentBar ? dimensions.statusBarHeight : 0
      setMenu({left, width, listHeight, top: top - bar})
    })
  }
  const choose = (next: Value) => {
    setMenu(undefined)
    input?.onChange?.(next)
    input?.onBlur?.()
    props.onSelected?.(next)
  }

  const arrow = props.trailingIconSrc ?? <DownSVGIcon />
  return (
    <>
      <PlatformTouchable
        onPress={open}
        disabled={disabled}
        isWithoutFeedback
        aria-expanded={menu !== undefined}
        aria-label={[label, shown].filter(Boolean).join(' ')}
      >
        <View ref={field} collapsable={false} style={styles.field}>
          <TextInput
            label={label}
            value={chosen?.content ? '' : shown}
            meta={meta}
            focused={menu !== undefined}
            showErrorStyle={props.showErrorStyle}
            hideAssistiveSpace={hideAssistiveSpace}
            textInputProps={{editable: !disabled, readOnly: true, tabIndex: -1, 'aria-hidden': true}}
            trailingIcon={
              <IconSlot icon={arrow} size={20} color={disabled ? colorsV1.disabled : colorsV1.surfaceBlack} />
            }
          />
          {chosen?.content && (
            <View style={styles.content}>
              {chosen.displayText ? <Text style={typographyV1.Subtitle1}>{chosen.displayText}</Text> : chosen.content}
            </View>
          )}
        </View>
      </PlatformTouchable>
      <PickerMenu position={menu} items={items} value={value} onChoose={choose} onClose={() => setMenu(undefined)} />
    </>
  )
}

const styles = StyleSheet.create({
  // The whole control takes the press, not the text field in it.
  field: {pointerEvents: 'none'},
  content: {position: 'absolute', left: 16, right: 48, bottom: 20, height: 56, justifyContent: 'center'},
})
