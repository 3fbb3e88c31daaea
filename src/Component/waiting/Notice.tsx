import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, HEIGHT, typography} from '../tokens'

interface NoticeProps {
  picture: ReactNode
  children?: ReactNode
  /** A button that leads on. */
  action?: ReactNode
}

/** In place of what is not there: a picture over the reason. */
export const Notice = ({picture, children, action}: NoticeProps) => (
  <View style={styles.area}>
    {picture}
    {!!children && <Text style={styles.text}>{children}</Text>}
    {action}
  </View>
)

const styles = StyleSheet.create({
  area: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: 16,
    paddingHorizontal: 32,
    // A list gives its empty state no height of its own, and a short phone has no room to spare.
    minHeight: HEIGHT < 700 ? 320 : 440,
  },
  text: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
})
