import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, HEIGHT, typography} from '@/Component/tokens'

/** In place of a list that has nothing to show: a picture over the reason. */
export const Notice = ({picture, children}: {picture: ReactNode; children: ReactNode}) => (
  <View style={styles.column}>
    {picture}
    <Text style={styles.text}>{children}</Text>
  </View>
)

const styles = StyleSheet.create({
  // A short phone has no room to spare.
  column: {alignItems: 'center', paddingTop: HEIGHT < 700 ? 64 : 140, paddingHorizontal: 32, paddingBottom: 32},
  text: {...typography.BodyRegular, color: colorTokens.grey, marginTop: 16, textAlign: 'center'},
})
