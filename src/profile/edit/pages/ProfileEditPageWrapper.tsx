import {useState} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import type {Displayable} from '@/Component/displayable'
import {delayAction} from '@/Component/hooks'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {Divider} from '@/Component/lists/Divider'
import {colorTokens, typographyV1} from '@/Component/tokens'

interface ProfileEditPageWrapperProps {
  header: Displayable
  goBack: () => void
  /** Looked at as the pro leaves by the bar: what is not saved is asked about. */
  hasChanged?: () => boolean
  /** At the right of the bar. */
  rightComponent?: ReactNode
  children: ReactNode
}

/** The frame of the older editing screens. */
export function ProfileEditPageWrapper({header, goBack, hasChanged, rightComponent, children}: ProfileEditPageWrapperProps) {
  const [isAsking, setIsAsking] = useState(false)
  const leave = () => {
    setIsAsking(false)
    // The dialog has gone before the page does.
    delayAction(goBack)
  }
  return (
    <KeyboardAvoidingView style={styles.page}>
      <StaticNavbar position="relative" barStyles={styles.bar} showLeft showRight={!!rightComponent} rightComponent={rightComponent}
        leftAction={() => (hasChanged?.() ? setIsAsking(true) : goBack())} />
      <Text role="heading" style={styles.title}>{header}</Text>
      <Divider />
      {children}
      <ConfirmBoxModal isVisible={isAsking} showCancelButton
        message={(
          <FormattedMessage id="createProfile.unSaveConfirmMessage" defaultMessage="有未確認新選項，現在返回將不會被儲存，是否確認返回？" />
        )}
        cancelText={<FormattedMessage id="createProfile.back" defaultMessage="返回" />} onCancelPress={leave}
        confirmText={<FormattedMessage id="createProfile.cancel" defaultMessage="取消" />} onConfirmPress={() => setIsAsking(false)} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colorTokens.white},
  bar: {borderBottomWidth: 0},
  title: {...typographyV1.Headline3, paddingHorizontal: 16, paddingBottom: 16},
})
