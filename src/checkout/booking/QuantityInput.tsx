import {useEffect, useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useStableCallback} from '@/Component/hooks'
import {MinusSVGIcon, PlusSVGIcon} from '@/Component/icons'
import type {Icon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'

interface QuantityInputProps {
  value: number
  onChange: (quantity: number) => void
  minNum?: number
  maxNum: number
  /** Shown below the number. */
  unit?: string
  testID: string
  /** What the two buttons do, for screen readers. */
  labels: {less: string; more: string}
}

/** The interval at which a held button keeps counting. */
const REPEAT_MS = 100

/** A number between two bounds, with a button to lower and one to raise it. */
export function QuantityInput({value, onChange, minNum = 1, maxNum, unit, testID, labels}: QuantityInputProps) {
  const isOutside = value < minNum || value > maxNum
  useEffect(() => {
    if (isOutside) onChange(minNum)
  }, [isOutside, minNum, onChange])

  const step = useStableCallback((by: number) => {
    const next = Math.min(maxNum, Math.max(minNum, value + by))
    if (next !== value) onChange(next)
  })
  return (
    <View style={styles.field}>
      <View style={styles.row}>
        <StepButton
          icon={MinusSVGIcon}
          label={labels.less}
          disabled={value <= minNum}
          onStep={() => step(-1)}
          testID={`${testID}_decrement`}
        />
        <Text aria-live="polite" style={styles.value}>
          {value}
        </Text>
        <StepButton
          icon={PlusSVGIcon}
          label={labels.more}
          disabled={value >= maxNum}
          onStep={() => step(1)}
          testID={`${testID}_increment`}
        />
      </View>
      {!!unit && <Text style={typography.BodyBold}>{unit}</Text>}
    </View>
  )
}

interface StepButtonProps {
  icon: Icon
  label: string
  disabled: boolean
  onStep: () => void
  testID: string
}

function StepButton({icon: Icon, label, disabled, onStep, testID}: StepButtonProps) {
  const stop = useRef(() => {})
  useEffect(() => () => stop.current(), [])
  const step = useStableCallback(onStep)
  const hold = () => {
    stop.current()
    stop.current = clock.every(REPEAT_MS, step)
  }
  return (
    <Touchable
      aria-label={label}
      disabled={disabled}
      // Quick presses all count.
      throttleMs={0}
      onPress={onStep}
      onLongPress={hold}
      onPressOut={() => stop.current()}
      testID={testID}
      style={[styles.button, disabled && styles.disabled]}
    >
      <Icon width={20} height={20} color={appColors.main} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  field: {alignItems: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  value: {
    ...typography.HeadlineS,
    fontSize: 50,
    lineHeight: 60,
    fontWeight: '500',
    marginHorizontal: 16,
    minWidth: 60,
    textAlign: 'center',
  },
  button: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colorTokens.grey20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: {opacity: 0.2},
})
