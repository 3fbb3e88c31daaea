import {useEffect, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {type Displayable, useTextOf} from '../displayable'
import {Touchable} from '../buttons/Touchable'
import {colorTokens, typography} from '../tokens'
import {SearchField} from './SearchField'

interface SearchBoxProps {
  placeholder?: Displayable
  /** Called when the pro pauses typing. */
  onChange: (text: string) => void
}

const DEBOUNCE_MS = 200

export function SearchBox({placeholder, onChange}: SearchBoxProps) {
  const textOf = useTextOf()
  const [text, setText] = useState('')
  const [isFocused, setIsFocused] = useState(false)
  const cancelReport = useRef(() => {})
  useEffect(() => () => cancelReport.current(), [])

  const type = (newText: string) => {
    setText(newText)
    cancelReport.current()
    cancelReport.current = clock.after(DEBOUNCE_MS, () => onChange(newText))
  }
  const cancel = () => {
    keyboard.dismiss()
    setIsFocused(false)
    setText('')
    cancelReport.current()
    onChange('')
  }
  return (
    <View style={styles.row}>
      <SearchField
        value={text}
        onChange={type}
        placeholder={textOf(placeholder)}
        onFocus={() => setIsFocused(true)}
        onBlur={() => {
          keyboard.dismiss()
          setIsFocused(false)
        }}
      />
      {(isFocused || !!text) && (
        <Touchable onPress={cancel} hitSlop={12} style={styles.cancel}>
          <Text style={typography.SmallLight}>
            <FormattedMessage id="componentV2.basicControl.dropdown.cancel" defaultMessage="取消" />
          </Text>
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 20,
    paddingTop: 16,
    paddingBottom: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: colorTokens.grey10,
  },
  cancel: {marginLeft: 12},
})
