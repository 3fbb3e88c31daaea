import {StyleSheet} from 'react-native'
import {appColors} from '@/Component/tokens'

export const toolStyles = StyleSheet.create({
  button: {minWidth: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 6},
  active: {backgroundColor: appColors[5]},
})
