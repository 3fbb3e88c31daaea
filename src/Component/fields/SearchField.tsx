import {StyleSheet, TextInput, View} from 'react-native'
import type {TextInputProps} from 'react-native'
import {Touchable} from '../buttons/Touchable'
import {useCommonLabel} from '../displayable'
import {CrossSVGIcon, SearchSVGIcon} from '../icons'
import {appColors, colorTokens, placeholderColor, typography} from '../tokens'

interface SearchFieldProps extends Pick<
  TextInputProps,
  | 'autoCapitalize'
  | 'autoFocus'
  | 'enablesReturnKeyAutomatically'
  | 'maxLength'
  | 'onBlur'
  | 'onFocus'
  | 'onSubmitEditing'
> {
  value: string
  onChange: (text: string) => void
  placeholder?: string
  /** Called by a cross at the end of the field, and has to empty `value`. Without it there is no cross. */
  onClear?: () => void
  iconColor?: string
}

export function SearchField({
  value,
  onChange,
  placeholder,
  onClear,
  iconColor = appColors.main,
  ...input
}: SearchFieldProps) {
  const commonLabel = useCommonLabel()
  return (
    <View style={styles.field}>
      <SearchSVGIcon width={20} height={20} color={iconColor} />
      <TextInput
        {...input}
        autoCorrect={false}
        value={value}
        onChangeText={onChange}
        role="searchbox"
        aria-label={placeholder || commonLabel('search')}
        placeholder={placeholder}
        placeholderTextColor={placeholderColor}
        underlineColorAndroid="transparent"
        returnKeyType="search"
        style={styles.input}
      />
      {onClear && value !== '' && (
        <Touchable aria-label={commonLabel('clear')} hitSlop={12} onPress={onClear}>
          <CrossSVGIcon width={20} height={20} color={colorTokens.grey} />
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    height: 46,
    paddingHorizontal: 12,
    borderRadius: 23,
    backgroundColor: colorTokens.grey5,
  },
  input: {...typography.BodyLight, flex: 1, minWidth: 0, height: '100%', padding: 0},
})
