import {memo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {shownError} from '@/Component/fields/binding'
import type {FieldBinding} from '@/Component/fields/binding'
import {TextInput} from '@/Component/fields/TextInput'
import {useSteady} from '@/Component/hooks'
import {CrossCircleSVGIcon, PlusSVGIcon} from '@/Component/icons'
import {colorTokens} from '@/Component/tokens'

const LONGEST = 50

/** What the service includes, a short line each. */
export function ServiceDetailSection({input, meta}: FieldBinding<string[]>) {
  const spoken = useSpoken()
  const lines = Array.isArray(input.value) && input.value.length > 0 ? input.value : ['']
  /** The line that is written next. */
  const [added, setAdded] = useState<number>()
  const change = (edit: (lines: string[]) => void) => {
    const changed = [...lines]
    edit(changed)
    input.onChange?.(changed)
  }
  const type = useSteady((index: number, text: string) =>
    change(changed => {
      changed[index] = text
    }),
  )
  const remove = useSteady((index: number) =>
    change(changed => {
      changed.splice(index, 1)
    }),
  )
  const leave = useSteady(() => input.onBlur?.())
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
          type={type}
          remove={remove}
          leave={leave}
        />
      ))}
      <Touchable aria-label={spoken('add')} hitSlop={8} onPress={add} style={styles.add}>
        <PlusSVGIcon width={16} height={16} color={colorTokens.grey} />
      </Touchable>
    </View>
  )
}

interface ServiceLineProps {
  index: number
  line: string
  /** Is in hand as soon as it appears. */
  isAdded: boolean
  error?: Displayable
  type: (index: number, text: string) => void
  remove: (index: number) => void
  leave: () => void
}

const ServiceLine = memo(function ServiceLine({index, line, isAdded, error, type, remove, leave}: ServiceLineProps) {
  const spoken = useSpoken()
  const name = useIntl().formatMessage({id: 'profile.basicInfo.serviceDetail', defaultMessage: '服務明細'})
  const label = `${name} ${index + 1}`
  return (
    <View style={styles.line}>
      <View style={styles.input}>
        <TextInput
          error={error}
          inputProps={{value: line, maxLength: LONGEST, 'aria-label': label, autoFocus: isAdded, onBlur: leave}}
          onChange={text => type(index, text)}
        />
      </View>
      {index > 0 && (
        <Touchable aria-label={`${spoken('delete')} ${label}`} hitSlop={12} onPress={() => remove(index)}>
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
