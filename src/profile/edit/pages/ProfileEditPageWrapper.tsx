import type {ReactNode} from 'react'
import {StyleSheet, Text} from 'react-native'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import type {Displayable} from '@/Component/displayable'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {Divider} from '@/Component/lists/Divider'
import {colorTokens, typographyV1} from '@/Component/tokens'
import {UnsavedQuestion} from '../../components/UnsavedQuestion'

interface ProfileEditPageWrapperProps {
  header: Displayable
  goBack: () => void
  /** What is not saved is asked about as the pro leaves. */
  tellUnsaved?: () => string
  /** At the right of the bar. */
  rightComponent?: ReactNode
  children: ReactNode
}

/** The frame of the older editing screens. */
export function ProfileEditPageWrapper({header, goBack, tellUnsaved, rightComponent, children}: ProfileEditPageWrapperProps) {
  return (
    <KeyboardAvoidingView style={styles.page}>
      <StaticNavbar position="relative" barStyles={styles.bar} showLeft showRight={!!rightComponent} rightComponent={rightComponent}
        leftAction={goBack} />
      <Text role="heading" style={styles.title}>{header}</Text>
      <Divider />
      {children}
      <UnsavedQuestion tellUnsaved={tellUnsaved} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colorTokens.white},
  bar: {borderBottomWidth: 0},
  title: {...typographyV1.Headline3, paddingHorizontal: 16, paddingBottom: 16},
})
