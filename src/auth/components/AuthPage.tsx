import {useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {IconButton} from '@/Component/buttons/IconButton'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens, dimensions, isAndroid, typography} from '@/Component/tokens'

interface AuthPageProps {
  title: Displayable
  description?: Displayable
  /** Without it the page has no back or close button. */
  leftButton?: {icon: 'back' | 'close'; onPress: () => void}
  rightComponent?: ReactNode
  children: ReactNode
}

/** The frame of every sign-in screen: a round button at the top, title and description, then the screen's content. */
export function AuthPage({title, description, leftButton, rightComponent, children}: AuthPageProps) {
  const [isCompact, setIsCompact] = useState(false)
  return (
    <KeyboardAvoidingView style={styles.page}>
      <View style={styles.bar}>
        {leftButton && <IconButton {...leftButton} color="white" iconColor="black" size={40} />}
        {rightComponent}
      </View>
      <ScrollView
        contentContainerStyle={[styles.content, isCompact && styles.compact]}
        keyboardShouldPersistTaps="handled"
        onLayout={({nativeEvent}) => setIsCompact(nativeEvent.layout.height < COMPACT_HEIGHT)}
      >
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {!!description && <Text style={styles.description}>{description}</Text>}
        <View style={[styles.body, isCompact && styles.compact]}>{children}</View>
      </ScrollView>
    </KeyboardAvoidingView>
  )
}

/** Below this height, as on a small phone with its keyboard up, the page is more compact to keep the button visible. */
const COMPACT_HEIGHT = 360

const {isIphoneX, statusBarHeight, safeAreaBottom} = dimensions

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colorTokens.white},
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 40,
    marginTop: isAndroid ? 16 : isIphoneX ? statusBarHeight : statusBarHeight + 16,
    paddingHorizontal: 16,
  },
  content: {paddingTop: 36, paddingHorizontal: 16, paddingBottom: safeAreaBottom + 16},
  title: {...typography.Title1, textAlign: 'center'},
  description: {...typography.BodyLight, textAlign: 'center', marginTop: 16},
  body: {marginTop: 48},
  compact: {marginTop: 0, paddingTop: 16},
})
