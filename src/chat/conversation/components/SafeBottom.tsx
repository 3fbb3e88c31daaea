import {View} from 'react-native'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {colorTokens, dimensions, isAndroid} from '@/Component/tokens'

/** Space for an iPhone's home indicator below the composer. An open keyboard covers that. */
export function SafeBottom() {
  const [, isKeyboardUp] = useKeyboardHeight()
  return isAndroid || isKeyboardUp ? null : (
    <View style={{height: dimensions.safeAreaBottom, backgroundColor: colorTokens.grey5}} />
  )
}
