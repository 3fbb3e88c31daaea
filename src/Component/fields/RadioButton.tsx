import {memo, type ReactElement, type ReactNode, useState} from 'react'
import {StyleSheet, Text, type TextInputProps, View} from 'react-native'
import {APP_TYPE} from '@/buildSettings'
import {crash} from '@/platform/crash'
import {Badge} from '../texts/Badge'
import type {Displayable} from '../displayable'
import {useOnTurnTrue} from '../hooks'
import {DownSVGIcon} from '../icons'
import {Textarea} from './Textarea'
import {Touchable} from '../buttons/Touchable'
import {hitSlopFor} from '../buttons/usePressable'
import {appColors, colorTokens, typography} from '../tokens'
import {UserAvatar} from '../pictures/UserAvatar'

export interface RadioButtonProps<Value = unknown> {
  label?: Displayable
  value?: Value
  selected?: boolean
  /** "textInput" opens a text box while the option is selected. */
  type?: 'normal' | 'textInput'
  size?: 'normal' | 'large' | 'tiny'
  /** URL of a picture. */
  logo?: string
  /** Makes the row as high as one with a logo. */
  withEmptyLogo?: boolean
  leftComponent?: ReactNode
  topLeftLabel?: Displayable
  topRightLabel?: Displayable
  rightLabel?: {value?: Displayable; originalPriceLabel?: Displayable; unit?: Displayable; showDownArrow?: boolean}
  /** A dot beside the label. */
  markupConfig?: {color?: string}
  description?: Displayable
  descriptionComponent?: ReactElement | null
  textInputConfig?: {
    value?: string
    placeholder?: Displayable
    onFocus?: TextInputProps['onFocus']
    onBlur?: () => void
    error?: Displayable
  }
  onTextChange?: (text: string) => void
  onPress?: (value: Value) => void
  /** Fills the available height, for options side by side. */
  fillsHeight?: boolean
  disabled?: boolean
  /** "2" greys the label only. */
  disabledStyleVer?: '1' | '2' | (string & {})
  testID?: string
}

function RadioButtonRow<Value>(props: RadioButtonProps<Value>) {
  const {
    label,
    value,
    selected = false,
    type = 'normal',
    size = 'normal',
    logo,
    withEmptyLogo = false,
    disabled = false,
    testID,
  } = props
  const {topLeftLabel, topRightLabel, rightLabel, textInputConfig, description, descriptionComponent} = props
  const press = () => {
    try {
      props.onPress?.(value as Value)
    } catch (error) {
      // An error in the caller's handler must not break the whole form.
      crash.exception(error)
    }
  }
  const hasLogo = !!logo || withEmptyLogo
  const disabledStyle = disabled && (props.disabledStyleVer === '2' ? disabledStyles.pale : disabledStyles.filled)
  const hasBothBadges = !!topLeftLabel && !!topRightLabel
  return (
    <View style={props.fillsHeight && styles.filling}>
      <Touchable
        role="radio"
        aria-checked={selected}
        disabled={disabled}
        hitSlop={size === 'tiny' ? hitSlopFor(40) : undefined}
        onPress={press}
        testID={testID}
        style={[
          styles.row,
          styles[size],
          props.fillsHeight && styles.filling,
          !!(description || descriptionComponent) && styles.withDescription,
          hasLogo && styles.withLogo,
          selected && styles.selected,
          disabledStyle && disabledStyle.row,
        ]}
      >
        {hasBothBadges && (
          <View style={styles.badges}>
            <Badge type="contained" label={topLeftLabel} />
            <Badge label={topRightLabel} />
          </View>
        )}
        <View style={styles.main}>
          {logo ? (
            <View style={styles.logo}>
              <UserAvatar src={logo} size={50} />
            </View>
          ) : (
            withEmptyLogo && <View style={styles.emptyLogo} />
          )}
          {props.leftComponent && <View style={styles.left}>{props.leftComponent}</View>}
          <View style={styles.labelColumn}>
            {!hasBothBadges && !!topLeftLabel && <Badge type="contained" label={topLeftLabel} />}
            <View style={styles.labelLine}>
              <Text
                style={[
                  size === 'tiny' ? typography.BodyLight : typography.BodyRegular,
                  styles.label,
                  disabledStyle && disabledStyle.label,
                ]}
              >
                {label}
              </Text>
              {props.markupConfig && (
                <View style={[styles.dot, {backgroundColor: props.markupConfig.color ?? colorTokens.vakoRed}]} />
              )}
            </View>
          </View>
          {rightLabel ? (
            <PriceColumn price={rightLabel} badge={hasBothBadges ? undefined : topRightLabel} disabled={disabled} />
          ) : (
            !hasBothBadges && !!topRightLabel && <Badge label={topRightLabel} />
          )}
        </View>
        {descriptionComponent ?? (!!description && <Text style={styles.description}>{description}</Text>)}
      </Touchable>
      <OptionText
        type={type}
        selected={selected}
        config={textInputConfig}
        onTextChange={props.onTextChange}
        testID={testID && `${testID}_input`}
      />
    </View>
  )
}
export const RadioButton = memo(RadioButtonRow) as unknown as typeof RadioButtonRow

function PriceColumn({
  price,
  badge,
  disabled,
}: {
  price: NonNullable<RadioButtonProps['rightLabel']>
  badge?: Displayable
  disabled: boolean
}) {
  const {value, originalPriceLabel, unit, showDownArrow} = price
  return (
    <View style={styles.price}>
      {!!badge && (
        <View style={styles.priceBadge}>
          <Badge label={badge} />
        </View>
      )}
      <View style={styles.priceLine}>
        <Text style={[typography.BodyLight, !!originalPriceLabel && {color: colorTokens.vakoRed}]}>{value}</Text>
        {showDownArrow && (
          <DownSVGIcon width={16} height={16} color={disabled ? colorTokens.grey : colorTokens.vakoGreen15} />
        )}
        {!!originalPriceLabel && (
          <Text style={typography.BodyLight}>
            {' '}
            <Text style={styles.struck}>{originalPriceLabel}</Text>
          </Text>
        )}
        {!!unit && <Text style={typography.BodyLight}>/{unit}</Text>}
      </View>
    </View>
  )
}

interface OptionTextProps {
  type: RadioButtonProps['type']
  selected: boolean
  config: RadioButtonProps['textInputConfig']
  onTextChange?: (text: string) => void
  testID?: string
}

/** The text box of a free-text option. Its text stays while another option is chosen. */
function OptionText({type, selected, config, onTextChange, testID}: OptionTextProps) {
  const [text, setText] = useState(config?.value ?? '')
  const [previousValue, setPreviousValue] = useState(config?.value)
  if (config?.value !== previousValue) {
    setPreviousValue(config?.value)
    if (typeof config?.value === 'string') setText(config.value)
  }
  if (type !== 'textInput' && text) setText('')

  // Choosing another option counts as leaving the text box.
  const onBlur = config?.onBlur
  useOnTurnTrue(!selected, () => {
    if (type === 'textInput') onBlur?.()
  })

  if (type !== 'textInput' || !selected) return null
  return (
    <View style={styles.textBox}>
      <Textarea
        testID={testID}
        error={config?.error}
        inputProps={{value: text, placeholder: config?.placeholder, onFocus: config?.onFocus, onBlur: () => onBlur?.()}}
        onChange={newText => {
          setText(newText)
          onTextChange?.(newText)
        }}
      />
    </View>
  )
}

const disabledStyles = {
  filled: {row: {backgroundColor: colorTokens.grey15}, label: {color: colorTokens.grey}},
  pale: {row: null, label: {color: colorTokens.grey20}},
}

const styles = StyleSheet.create({
  row: {
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    paddingVertical: 12,
    paddingHorizontal: 16,
    backgroundColor: colorTokens.white,
  },
  filling: {flexGrow: 1, justifyContent: 'center'},
  normal: {borderRadius: 24},
  large: {borderRadius: 30},
  tiny: {borderRadius: 20, paddingVertical: 8},
  withDescription: {borderRadius: 8},
  withLogo: {borderRadius: 33, paddingTop: 8, paddingBottom: 8, paddingLeft: 8},
  selected: {
    borderColor: appColors[APP_TYPE === 'supplier' || APP_TYPE === 'tavo' ? 10 : 20],
    backgroundColor: appColors[5],
  },
  badges: {flexDirection: 'row', justifyContent: 'space-between', marginBottom: 4},
  main: {flexDirection: 'row', alignItems: 'center'},
  logo: {marginRight: 10},
  emptyLogo: {width: 8, height: 50},
  left: {marginRight: 8},
  labelColumn: {flex: 1},
  labelLine: {flexDirection: 'row', alignItems: 'flex-start'},
  label: {flexShrink: 1},
  dot: {width: 6, height: 6, borderRadius: 3},
  price: {marginLeft: 16, alignItems: 'flex-end'},
  priceBadge: {alignItems: 'flex-end', marginBottom: 4},
  priceLine: {flexDirection: 'row', alignItems: 'center'},
  struck: {textDecorationLine: 'line-through'},
  description: {...typography.SmallLight, color: colorTokens.grey, marginTop: 4},
  textBox: {marginTop: 8},
})
