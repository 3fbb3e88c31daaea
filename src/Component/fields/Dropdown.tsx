import {memo, type ReactElement, type ReactNode, useState} from 'react'
import {ScrollView, StyleSheet, Text, TextInput, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {type Displayable, useTextOf} from '../displayable'
import {UpSVGIcon} from '../icons'
import {RadioButton, type RadioButtonProps} from './RadioButton'
import {SearchBox} from './SearchBox'
import {SheetBottom} from '../layers/SheetBottom'
import {getTestID} from '../testIds'
import {Touchable} from '../buttons/Touchable'
import {appColors, colorTokens, DISABLE_COLOR, dimensions, inputStyles, placeholderColor, typography} from '../tokens'

export interface DropdownOption<Value = unknown> {
  label: Displayable
  value: Value
  /** The text that the search looks in. */
  searchValue?: string
  /** Shown in the field instead of the label. */
  customLabel?: ReactElement
  prefixComponent?: ReactNode
  /** Opens a free-text box inside the field while this option is chosen. */
  textInputConfig?: {visible?: boolean; placeholder?: Displayable}
}

export interface DropdownProps<Value = unknown> {
  options?: readonly DropdownOption<Value>[] | null
  selectedValue?: Value | null
  onChange: (value: Value) => void
  label?: Displayable
  placeholder?: Displayable
  placeholderColor?: string
  numberOfLines?: number
  disabled?: boolean
  /** Looks open even while the list is closed. */
  focused?: boolean
  /** `hideMessage` marks the field red without a text. */
  error?: {value?: Displayable; hideMessage?: boolean} | null
  assistiveText?: Displayable
  optionListTitle?: Displayable
  optionSize?: RadioButtonProps['size']
  arrowIconColor?: string
  testID?: string
  withSearch?: boolean
  searchBoxPlaceholder?: Displayable
  textInputValue?: string
  onTextChange?: (text: string) => void
}

function DropdownField<Value>(props: DropdownProps<Value>) {
  const {selectedValue, onChange, label, disabled = false, error, assistiveText, testID, withSearch = false} = props
  const options = props.options ?? []
  const textOf = useTextOf()
  const [isOpen, setIsOpen] = useState(false)
  const [search, setSearch] = useState('')
  const chosen = options.find(option => option.value === selectedValue)
  const id = testID && `dropdown_${testID}`

  const placeholder = props.placeholder ?? (
    <FormattedMessage id="componentV2.basicControl.dropdown.pleaseSelect" defaultMessage="請選擇" />
  )
  const displayedLabel = chosen?.label ?? placeholder
  const looksOpen = isOpen || (props.focused ?? false)

  const open = () => {
    keyboard.dismiss()
    setSearch('')
    // Without options there is nothing to open.
    setIsOpen(options.length > 0)
  }
  // The search stays, so that the list does not change while it closes.
  const close = () => setIsOpen(false)
  const pick = (value: Value) => {
    close()
    // Lets the sheet start closing before the screen handles the choice.
    clock.after(0, () => onChange(value))
  }

  const matchingOptions = search ? options.filter(option => option.searchValue?.includes(search)) : options
  return (
    <View>
      {!!label && <Text style={inputStyles.label}>{label}</Text>}
      <View style={looksOpen && !disabled && inputStyles.focused}>
        <View
          style={[
            inputStyles.optionItemContainer,
            styles.box,
            error && inputStyles.errorContainer,
            disabled && inputStyles.disabledContainer,
          ]}
        >
          <Touchable
            onPress={open}
            disabled={disabled}
            aria-expanded={isOpen}
            testID={id && `${id}_btn`}
            aria-label={[textOf(label), textOf(displayedLabel)].filter(Boolean).join(' ')}
            style={styles.row}
          >
            <View style={styles.value}>
              {chosen?.customLabel ?? (
                <Text
                  numberOfLines={props.numberOfLines}
                  style={[
                    typography.BodyRegular,
                    !chosen && !!props.placeholderColor && {color: props.placeholderColor},
                    disabled && inputStyles.disabledLabel,
                  ]}
                >
                  {displayedLabel}
                </Text>
              )}
            </View>
            <UpSVGIcon
              width={20}
              height={20}
              color={disabled ? DISABLE_COLOR : (props.arrowIconColor ?? appColors.main)}
              style={!looksOpen && styles.down}
            />
          </Touchable>
          {chosen?.textInputConfig?.visible && (
            <FreeText
              key={String(chosen.value)}
              value={props.textInputValue}
              placeholder={textOf(chosen.textInputConfig.placeholder)}
              disabled={disabled}
              onChange={props.onTextChange}
              testID={id && `${id}_textinput`}
            />
          )}
        </View>
      </View>
      {!!assistiveText && !error && <Text style={[inputStyles.assistiveText, styles.assistive]}>{assistiveText}</Text>}
      {!!error?.value && !error.hideMessage && (
        <Text role="alert" style={styles.error}>
          {error.value}
        </Text>
      )}

      {options.length > 0 && (
        <SheetBottom
          visible={isOpen}
          label={props.optionListTitle}
          onClosedPress={close}
          onBackdropPress={close}
          fullHeight={withSearch}
          hasTextInput={withSearch}
        >
          {withSearch && <SearchBox placeholder={props.searchBoxPlaceholder} onChange={setSearch} />}
          <ScrollView
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            style={styles.list}
            role="radiogroup"
            contentContainerStyle={withSearch ? styles.results : styles.options}
          >
            {matchingOptions.map(option =>
              withSearch ? (
                <SearchOption
                  key={`option-${option.value}`}
                  label={option.label}
                  value={option.value}
                  selected={option.value === selectedValue}
                  onPress={pick}
                />
              ) : (
                <View key={`option-${option.value}`} style={styles.option}>
                  <RadioButton
                    label={option.label}
                    value={option.value}
                    selected={option.value === selectedValue}
                    size={props.optionSize}
                    leftComponent={option.prefixComponent}
                    onPress={pick}
                    testID={id && `${id}_option_${option.value}`}
                  />
                </View>
              ),
            )}
          </ScrollView>
        </SheetBottom>
      )}
    </View>
  )
}
export const Dropdown = memo(DropdownField) as unknown as typeof DropdownField

interface FreeTextProps {
  value?: string
  placeholder: string
  disabled: boolean
  onChange?: (text: string) => void
  testID?: string
}

function FreeText({value = '', placeholder, disabled, onChange, testID}: FreeTextProps) {
  const [text, setText] = useState(value)
  return (
    <TextInput
      {...getTestID(testID)}
      multiline
      value={text}
      editable={!disabled}
      aria-label={placeholder}
      placeholder={placeholder}
      placeholderTextColor={placeholderColor}
      underlineColorAndroid="transparent"
      onChangeText={newText => {
        setText(newText)
        onChange?.(newText)
      }}
      style={[inputStyles.optionTextareaInput, styles.freeText]}
    />
  )
}

interface SearchOptionProps<Value> {
  label: Displayable
  value: Value
  selected: boolean
  onPress: (value: Value) => void
}

function SearchOptionRow<Value>({label, value, selected, onPress}: SearchOptionProps<Value>) {
  return (
    <Touchable role="radio" aria-checked={selected} onPress={() => onPress(value)} style={styles.searchOption}>
      <Text style={[typography.BodyLight, styles.searchLabel, selected && {color: appColors.main}]}>{label}</Text>
    </Touchable>
  )
}
export const SearchOption = memo(SearchOptionRow) as unknown as typeof SearchOptionRow

const styles = StyleSheet.create({
  // The padding is on the row instead, so that the touch area and the focus ring reach the border.
  box: {paddingVertical: 0, paddingHorizontal: 0, overflow: 'visible'},
  row: {flexDirection: 'row', alignItems: 'center', paddingVertical: 12, paddingHorizontal: 16, borderRadius: 23},
  value: {flex: 1, marginRight: 8},
  down: {transform: [{rotate: '180deg'}]},
  freeText: {marginHorizontal: 16, marginBottom: 12},
  assistive: {flex: 0, marginTop: 4},
  error: {...typography.Small, color: colorTokens.error, marginTop: 6},
  list: {flexGrow: 0, flexShrink: 1},
  options: {paddingTop: 16, paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  option: {paddingTop: 8},
  results: {paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  searchOption: {paddingTop: 12, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  searchLabel: {paddingBottom: 12},
})
