import {Switch, type SwitchProps} from './Switch'
import type {FieldInput, FieldMeta} from './kit/field'

interface SwitchControlProps extends Omit<SwitchProps, 'value' | 'onPress' | 'type'> {
  input: FieldInput<boolean | string, boolean>
  meta?: FieldMeta
  switchType?: SwitchProps['type']
}

export function SwitchControl({input, meta: _meta, switchType, ...rest}: SwitchControlProps) {
  return <Switch {...rest} type={switchType} value={!!input.value} onPress={input.onChange} />
}
