import {StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'

export const SectionHeader = ({title}: {title: Displayable}) => (
  <View style={styles.header}>
    <Text role="heading" style={typography.BodyBold}>
      {title}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  header: {borderLeftWidth: 3, borderLeftColor: colorTokens.vakoRed30, paddingLeft: 8, marginBottom: 16},
})
