import {memo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {shownError} from '@/Component/fields/binding'
import type {FieldBinding} from '@/Component/fields/binding'
import {TextInput} from '@/Component/fields/TextInput'
import {useStableCallback} from '@/Component/hooks'
import {CrossCircleSVGIcon, PlusSVGIcon} from '@/Component/icons'
import {colorTokens} from '@/Component/tokens'

const MAX_LENGTH = 50

/** What the service includes, as a list of short texts. */
export function ServiceDetailSection({input, meta}: FieldBinding<string[]>) {
  const commonLabel = useCommonLabel()
  const lines = Array.isArray(input.value) && input.value.length > 0 ? input.value : ['']
  /** Index of the line that was just added, which gets the focus. */
  const [added, setAdded] = useState<number>()
  const change = (edit: (lines: string[]) => void) => {
    const changed = [...lines]
    edit(changed)
    input.onChange?.(changed)
  }
  const onType = useStableCallback((index: number, text: string) =>
    change(changed => {
      changed[index] = text
    }),
  )
  const onRemove = useStableCallback((index: number) =>
    change(changed => {
      changed.splice(index, 1)
    }),
  )
  const onLeave = useStableCallback(() => input.onBlur?.())
  const add = () => {
    setAdded(lines.length)
    change(changed => {
      changed.push('')
    })
  }

  const error = shownError(meta)
  return (
    <View style={styles.column}>
      {lines.map((line, index) => (
        <ServiceLine
          key={index}
          index={index}
          line={line}
          isAdded={index === added}
          error={index === 0 ? error : undefined}
          onType={onType}
          onRemove={onRemove}
          onLeave={onLeave}
        />
      ))}
      <Touchable aria-label={commonLabel('add')} hitSlop={8} onPress={add} style={styles.add}>
        <PlusSVGIcon width={16} height={16} color={colorTokens.grey} />
      </Touchable>
    </View>
  )
}

interface LineProps {
  index: number
  line: string
  /** Gets the focus when it appears. */
  isAdded: boolean
  error?: Displayable
  onType: (index: number, text: string) => void
  onRemove: (index: number) => void
  onLeave: () => void
}

const ServiceLine = memo(function ServiceLine({index, line, isAdded, error, onType, onRemove, onLeave}: LineProps) {
  const commonLabel = useCommonLabel()
  const name = useIntl().formatMessage({id: 'profile.basicInfo.serviceDetail', defaultMessage: '服務明細'})
  const label = `${name} ${index + 1}`
  return (
    <View style={styles.line}>
      <View style={styles.input}>
        <TextInput
          error={error}
          inputProps={{value: line, maxLength: MAX_LENGTH, 'aria-label': label, autoFocus: isAdded, onBlur: onLeave}}
          onChange={text => onType(index, text)}
        />
      </View>
      {index > 0 && (
        <Touchable aria-label={`${commonLabel('delete')} ${label}`} hitSlop={12} onPress={() => onRemove(index)}>
          <CrossCircleSVGIcon color={colorTokens.grey} />
        </Touchable>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  column: {rowGap: 8},
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  input: {flex: 1},
  add: {
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
})
