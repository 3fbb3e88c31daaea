import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {RadioButton} from '@/Component/fields/RadioButton'
import {KeyboardSVGIcon, QrCodeSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions} from '@/Component/tokens'
import {FadeIn} from '../components/FadeIn'
import {RedeemView} from '../components/RedeemView'
import {ScanButton} from '../components/ScanButton'
import type {RedeemStep} from './useRedeeming'

const SLIDE_MS = 300

interface MethodSheetProps {
  step: RedeemStep
  onScan: () => void
  onType: () => void
  onSubmit: (code: string) => void
  onClose: () => void
  onDismiss: () => void
}

/** The sheet where the pro types the customer's code, or chooses to scan it. */
export function MethodSheet({step, onScan, onType, onSubmit, onClose, onDismiss}: MethodSheetProps) {
  const isTyping = step === 'typing'
  return (
    <>
      <SheetBottom
        visible={isTyping || step === 'methods'}
        duration={SLIDE_MS}
        hasTextInput
        label={
          isTyping ? (
            enterCode
          ) : (
            <FormattedMessage id="transactionDetailScreen.selectRedemptionMethod" defaultMessage="選擇兌換方法" />
          )
        }
        headerRightComponent={isTyping && <ScanButton onPress={onScan} />}
        flexNum={isTyping ? undefined : wideTitle}
        onBackdropPress={onClose}
        onClosedPress={onClose}
        onDismiss={onDismiss}
      >
        <View style={styles.content}>
          {isTyping ? (
            <FadeIn>
              <RedeemView noSheetBottom visible onSubmit={onSubmit} />
            </FadeIn>
          ) : (
            <View style={styles.methods}>
              <RadioButton
                leftComponent={scanIcon}
                label={<FormattedMessage id="transactionDetailScreen.scanQRCode" defaultMessage="掃描QR Code" />}
                onPress={onScan}
                testID="scan_qr_code"
              />
              <RadioButton
                leftComponent={keyboardIcon}
                label={enterCode}
                onPress={onType}
                // The misspelling is intentional; do not correct it.
                testID="enter_redepmtion_code"
              />
            </View>
          )}
        </View>
      </SheetBottom>
      {/* Reports a refused code even if the sheet was closed during the lookup. */}
      {!isTyping && <RedeemView visible={false} onSubmit={onSubmit} onErrorClose={noop} />}
    </>
  )
}

/** Passed only so that closing the error dialog clears the error. */
const noop = () => {}
const wideTitle = {left: 1, center: 5, right: 1}
const enterCode = <FormattedMessage id="transactionDetailScreen.enterRedemptionCode" defaultMessage="輸入兌換碼" />
const scanIcon = <QrCodeSVGIcon width={20} height={20} />
const keyboardIcon = <KeyboardSVGIcon width={20} height={20} />

const styles = StyleSheet.create({
  content: {paddingHorizontal: 16, paddingTop: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  methods: {rowGap: 8},
})
