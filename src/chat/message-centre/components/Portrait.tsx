import {StyleSheet, View} from 'react-native'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {colorTokens} from '@/Component/tokens'

/** A customer's picture in a thin ring. */
export const Portrait = ({src, size}: {src?: string; size: number}) => (
  <View style={styles.ring}>
    <UserAvatar src={src} size={size} />
  </View>
)

const styles = StyleSheet.create({
  ring: {padding: 2, borderWidth: 1, borderRadius: 40, borderColor: colorTokens.grey10},
})
