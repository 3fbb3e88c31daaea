import {View} from 'react-native'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {colorTokens, dimensions, isAndroid} from '@/Component/tokens'

/** Room for an iPhone's home bar under the composer; the keyboard covers it. */
export function SafeBottom() {
  const [, isKeyboardUp] = useKeyboardHeight()
  return isAndroid || isKeyboardUp ? null : (
    <View style={{height: dimensions.safeAreaBottom, backgroundColor: colorTokens.grey5}} />
  )
}
