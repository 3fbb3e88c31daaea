import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {QuestionSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, dimensions, HEIGHT, typography} from '@/Component/tokens'

interface HelpButtonProps {
  isOpen: boolean
  onToggle: (isOpen: boolean) => void
}

/** Opens a sheet that says whom to contact about a code. */
export function HelpButton({isOpen, onToggle}: HelpButtonProps) {
  const close = () => onToggle(false)
  return (
    <View pointerEvents="box-none" style={styles.line}>
      <Button size="tiny" color="grey" leftIcon={icon} label={title} onPress={() => onToggle(true)} />
      <SheetBottom visible={isOpen} labelComponent={<Title />} onBackdropPress={close} onClosedPress={close}>
        <Text selectable style={styles.message}>
          <FormattedMessage
            id="redeemView.contactCSInstruction"
            defaultMessage="如對兌換有任何疑問，請與客戶服務員聯絡。"
          />
        </Text>
      </SheetBottom>
    </View>
  )
}

const icon = <QuestionSVGIcon />
const title = <FormattedMessage id="redeemView.contactCS" defaultMessage="聯絡客服" />

const Title = () => (
  <View style={styles.title}>
    <QuestionSVGIcon width={16} height={16} color={colorTokens.black} />
    <Text role="heading" style={typography.BodyTitle}>
      {title}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  // Lower on a short phone, to keep clear of the tip below the scan window.
  line: {position: 'absolute', left: 0, right: 0, bottom: HEIGHT < 640 ? 16 : 48, alignItems: 'center'},
  title: {flexDirection: 'row', alignItems: 'center', columnGap: 6},
  message: {...typography.BodyLight, padding: 16, paddingBottom: 16 + dimensions.screenSafeAreaBottom},
})
