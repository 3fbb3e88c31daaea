import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, HEIGHT, typography} from '../tokens'

interface NoticeProps {
  picture: ReactNode
  children?: ReactNode
  /** A button below the text. */
  action?: ReactNode
}

/** Shown instead of missing content: a picture, and below it the reason. */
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
    // Needed inside lists, which give their empty state no height.
    minHeight: HEIGHT < 700 ? 320 : 440,
  },
  text: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
})
