import {useState} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text} from 'react-native'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import type {Displayable} from '@/Component/displayable'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {Divider} from '@/Component/lists/Divider'
import {colorTokens, typographyV1} from '@/Component/tokens'
import {UnsavedDialog} from '../../components/UnsavedDialog'
import {UnsavedGuard} from '../../components/UnsavedGuard'

interface ProfileEditPageWrapperProps {
  header: Displayable
  goBack: () => void
  /** If it returns true, the back button in the header asks before leaving. */
  hasUnsaved?: () => boolean
  /** Shown at the right of the header. */
  rightComponent?: ReactNode
  children: ReactNode
}

/** The frame of the older editing screens. */
export function ProfileEditPageWrapper({
  header,
  goBack,
  hasUnsaved,
  rightComponent,
  children,
}: ProfileEditPageWrapperProps) {
  const [isAsking, setIsAsking] = useState(false)
  return (
    <KeyboardAvoidingView style={styles.page}>
      <StaticNavbar
        position="relative"
        barStyles={styles.bar}
        showLeft
        showRight={!!rightComponent}
        rightComponent={rightComponent}
        leftAction={() => (hasUnsaved?.() ? setIsAsking(true) : goBack())}
      />
      <Text role="heading" style={styles.title}>
        {header}
      </Text>
      <Divider />
      {children}
      <UnsavedDialog visible={isAsking} onClose={() => setIsAsking(false)} onLeave={goBack} />
      <UnsavedGuard hasUnsaved={hasUnsaved} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colorTokens.white},
  bar: {borderBottomWidth: 0},
  title: {...typographyV1.Headline3, paddingHorizontal: 16, paddingBottom: 16},
})
