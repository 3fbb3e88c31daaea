import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {colorsV1, shadow, typographyV1} from '@/Component/tokens'
import type {MenuPosition} from './menuPosition'
import type {PickerItem} from './SelectPicker'

export interface PickerMenuPosition extends MenuPosition {
  left: number
  width: number
}

interface PickerMenuProps<Value> {
  /** Undefined while the menu is closed. */
  position?: PickerMenuPosition
  items: readonly PickerItem<Value>[]
  value: Value | null | undefined
  onChoose: (value: Value) => void
  onClose: () => void
}

/** The choices of a picker, in a layer above the screen. */
export function PickerMenu<Value>({position, items, value, onChoose, onClose}: PickerMenuProps<Value>) {
  return (
    <ModalLayer visible={position !== undefined} onBack={onClose}>
      <Touchable style={StyleSheet.absoluteFill} onPress={onClose} tabIndex={-1} aria-hidden />
      {position && (
        <View role="menu" style={[styles.menu, {left: position.left, top: position.top, width: position.width}]}>
          <ScrollView bounces={false} style={{maxHeight: position.listHeight}} keyboardShouldPersistTaps="handled">
            {items.map(item => (
              <Touchable
                key={String(item.value)}
                role="menuitem"
                aria-selected={item.value === value}
                aria-label={item.label}
                disabled={item.disabled}
                onPress={() => onChoose(item.value)}
                style={[styles.item, item.value === value && styles.chosen]}
              >
                {item.content ?? <ItemText item={item} />}
              </Touchable>
            ))}
          </ScrollView>
        </View>
      )}
    </ModalLayer>
  )
}

function ItemText<Value>({item: {label, leftIcon, disabled, disabledText}}: {item: PickerItem<Value>}) {
  return (
    <>
      {leftIcon && <CachedImage source={leftIcon} style={styles.icon} resizeMode="contain" />}
      <Text numberOfLines={1} style={[styles.label, disabled && styles.disabled]}>
        {disabled && disabledText ? `${label} (${disabledText})` : label}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  menu: {
    ...shadow.cardShadow,
    position: 'absolute',
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: colorsV1.white,
  },
  item: {minHeight: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', columnGap: 8},
  chosen: {backgroundColor: colorsV1.greyBackground},
  icon: {width: 24, height: 24},
  label: {...typographyV1.Body2, flexShrink: 1},
  disabled: {color: colorsV1.disabled},
})
