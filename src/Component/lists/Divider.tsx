import {memo} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {colorTokens} from '../tokens'

export const Divider = memo(function Divider({style}: {style?: StyleProp<ViewStyle>}) {
  return <View style={[styles.line, style]} />
})

const styles = StyleSheet.create({
  line: {height: 1, backgroundColor: colorTokens.grey10},
})
