import type {FieldBinding} from './binding'
import {Switch, type SwitchProps} from './Switch'

interface SwitchControlProps
  extends Omit<SwitchProps, 'value' | 'onPress' | 'type'>, FieldBinding<boolean | string, boolean> {
  switchType?: SwitchProps['type']
}

export function SwitchControl({input, meta: _meta, switchType, ...rest}: SwitchControlProps) {
  return <Switch {...rest} type={switchType} value={!!input.value} onPress={input.onChange} />
}
