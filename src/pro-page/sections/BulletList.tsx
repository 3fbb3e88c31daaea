import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'

/** A bulleted list. Items that were left blank in the form are skipped. */
export const BulletList = ({items}: {items: string[]}) => (
  <View style={styles.list}>
    {items
      .filter(item => item.trim())
      .map((item, index) => (
        <View key={index} style={styles.row}>
          <View style={styles.dot} />
          <Text style={styles.text}>{item}</Text>
        </View>
      ))}
  </View>
)

const styles = StyleSheet.create({
  list: {rowGap: 8},
  row: {flexDirection: 'row', columnGap: 8},
  // In the middle of the first line.
  dot: {width: 4, height: 4, borderRadius: 2, marginTop: 9, backgroundColor: colorTokens.black},
  text: {...typography.BodyLight, flex: 1},
})
