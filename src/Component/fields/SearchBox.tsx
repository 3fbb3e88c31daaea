import {useEffect, useRef, useState} from 'react'
import {StyleSheet, Text, TextInput, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {type Displayable, useSpoken, useTextOf} from '../displayable'
import {SearchSVGIcon} from '../icons'
import {Touchable} from '../buttons/Touchable'
import {appColors, colorTokens, placeholderColor, typography} from '../tokens'

interface SearchBoxProps {
  placeholder?: Displayable
  /** Once the typing rests. */
  onChange: (text: string) => void
}

const REST = 200

export function SearchBox({placeholder, onChange}: SearchBoxProps) {
  const textOf = useTextOf()
  const spoken = useSpoken()
  const [text, setText] = useState('')
  const [isFocused, setIsFocused] = useState(false)
  const dropReport = useRef(() => {})
  useEffect(() => () => dropReport.current(), [])

  const type = (newText: string) => {
    setText(newText)
    dropReport.current()
    dropReport.current = clock.after(REST, () => onChange(newText))
  }
  const cancel = () => {
    keyboard.dismiss()
    setIsFocused(false)
    setText('')
    dropReport.current()
    onChange('')
  }
  return (
    <View style={styles.row}>
      <View style={styles.pill}>
        <SearchSVGIcon width={20} height={20} color={appColors.main} style={styles.icon} />
        <TextInput
          value={text}
          onChangeText={type}
          onFocus={() => setIsFocused(true)}
          onBlur={() => {
            keyboard.dismiss()
            setIsFocused(false)
          }}
          role="searchbox"
          aria-label={textOf(placeholder) || spoken('search')}
          placeholder={textOf(placeholder)}
          placeholderTextColor={placeholderColor}
          underlineColorAndroid="transparent"
          returnKeyType="search"
          style={styles.input}
        />
      </View>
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
    flexDirection: 'row', alignItems: 'center', marginTop: 20, paddingTop: 16, paddingBottom: 12, paddingHorizontal: 16,
    borderTopWidth: 1, borderTopColor: colorTokens.grey10,
  },
  pill: {flex: 1, flexDirection: 'row', alignItems: 'center', height: 46, padding: 12, borderRadius: 24, backgroundColor: colorTokens.grey5},
  icon: {marginRight: 8},
  input: {...typography.BodyLight, flex: 1, minWidth: 0, padding: 0, margin: 0},
  cancel: {marginLeft: 12},
})
