import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {CheckCircleSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'

interface ConsentRowProps {
  isChecked: boolean
  /** Cannot be pressed yet, and looks so. */
  disabled?: boolean
  /** Ignores presses without looking disabled. */
  isLocked: boolean
  onPress: () => void
  children: ReactNode
}

export function ConsentRow({isChecked, disabled = false, isLocked, onPress, children}: ConsentRowProps) {
  return (
    <Touchable
      role="checkbox"
      aria-checked={isChecked}
      disabled={disabled || isLocked}
      onPress={onPress}
      style={styles.row}
    >
      {isChecked ? (
        <CheckCircleSVGIcon width={20} height={20} color={appColors.main} />
      ) : (
        <View style={styles.circle} />
      )}
      <Text style={[styles.text, disabled && styles.disabled]}>{children}</Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', columnGap: 8},
  circle: {width: 20, height: 20, borderRadius: 10, borderWidth: 1.5, borderColor: colorTokens.grey20},
  text: {...typography.SmallLight, flex: 1},
  disabled: {color: colorTokens.grey},
})
