import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useIntl} from 'react-intl'
import {StyleSheet, Text, TextInput, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, inputStyles, shadow, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {onSmsCode} from '@/platform/sms-code'
import {useChange} from '../useChange'

const EMPTY = ['', '', '', '']

interface VcodeFieldProps {
  error?: Displayable
  /** Makes the boxes read-only while a code is being checked. */
  isLocked: boolean
  onInputCompleted: (vcode: string) => void
}

/** One box for each digit of an SMS code. The phone may fill in all of them at once. */
export function VcodeField({error, isLocked, onInputCompleted}: VcodeFieldProps) {
  const {formatMessage} = useIntl()
  const [digits, setDigits] = useState(EMPTY)
  // Always the newest digits: the next box gets the focus before a typed digit is rendered.
  const latest = useRef(digits)
  const [focused, setFocused] = useState<number>()
  const boxes = useRef<(TextInput | null)[]>([])
  const focus = (index: number) => boxes.current[index]?.focus()

  const fill = (next: string[]) => {
    latest.current = next
    setDigits(next)
    if (next.includes('')) return
    keyboard.dismiss()
    onInputCompleted(next.join(''))
  }
  const handleText = (index: number, text: string) => {
    const typed = text.replace(/\D/g, '')
    if (typed.length === EMPTY.length) return fill([...typed])
    const digit = typed.charAt(0)
    // If the same digit is typed again, the box contains it twice. A complete code is then sent once more.
    const isRetyped = !isLocked && typed === digit.repeat(2)
    if (digit === latest.current[index] && !isRetyped) return
    const next = [...latest.current]
    next[index] = digit
    fill(next)
    if (digit && next.includes('')) focus(index + 1)
  }
  const handleFocus = (index: number) => {
    if (index > 0 && !latest.current.some(Boolean)) focus(0)
    else setFocused(index)
  }

  useEffect(() => clock.afterInteractions(() => focus(0)), [])

  const fillFromSms = useEffectEvent((code: string) => {
    if (!isLocked) fill(EMPTY.map((_, index) => code.charAt(index)))
  })
  useEffect(() => onSmsCode(code => fillFromSms(code)), [])

  // A box can't take the focus below an error dialog, so this waits until the dialog closes.
  const isCovered = useAppSelector(state => state.error.showError)
  useChange(isCovered, () => {
    if (isCovered) return
    // A code that could not be checked is still complete: typing its last digit again sends it once more.
    focus(latest.current.includes('') ? latest.current.indexOf('') : EMPTY.length - 1)
  })

  useEffect(() => {
    if (!error) return
    latest.current = EMPTY
    setDigits(EMPTY)
    focus(0)
  }, [error])
  // On phones a read-only box can't take the focus, so this waits until the boxes are unlocked.
  useChange(isLocked, () => {
    if (!isLocked && error) focus(latest.current.indexOf(''))
  })

  return (
    <View>
      <View style={styles.row}>
        {digits.map((digit, index) => (
          <TextInput
            aria-label={`${formatMessage({id: 'phoneVerificationScreen.title', defaultMessage: '電話號碼驗證'})} ${index + 1}`}
            autoComplete="one-time-code"
            editable={!isLocked}
            key={index}
            keyboardType="number-pad"
            onBlur={() => setFocused(current => (current === index ? undefined : current))}
            onChangeText={text => handleText(index, text)}
            onFocus={() => handleFocus(index)}
            onKeyPress={({nativeEvent}) => {
              if (nativeEvent.key === 'Backspace' && !digit) focus(index - 1)
            }}
            ref={box => void (boxes.current[index] = box)}
            style={[styles.box, focused === index && !error && styles.focused, !!error && inputStyles.errorContainer]}
            textContentType="oneTimeCode"
            value={digit}
          />
        ))}
      </View>
      {!!error && (
        <Text role="alert" style={[inputStyles.errorText, styles.error]}>
          {error}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-evenly'},
  box: {
    ...typography.Title2,
    width: 64,
    height: 64,
    padding: 0,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colorTokens.grey10,
    backgroundColor: colorTokens.white,
    outlineWidth: 0,
  },
  focused: shadow.buttonShadow,
  error: {textAlign: 'center', marginTop: 8},
})
