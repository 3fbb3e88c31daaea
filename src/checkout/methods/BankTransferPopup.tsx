import {useState} from 'react'
import type {ReactElement} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {TRANSFER_BANK} from '@/buildSettings'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {CopySVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'
import {copyText} from '@/platform/clipboard'
import {OwnText} from '../ownTexts'
import {Snackbar} from './Snackbar'
import {useTransferTexts} from './transferTexts'
import {NumberedSteps} from './WalletSheet'

interface BankTransferPopupProps {
  visible: boolean
  orderNo: string
  /** Currency units, with separators. */
  price: string
  onBtnPress: () => void
}

/** The bank transfer details. Only the button closes the sheet, so that they are not dismissed by accident. */
export function BankTransferPopup({visible, orderNo, price, onBtnPress}: BankTransferPopupProps) {
  const texts = useTransferTexts(orderNo, price)
  const commonLabel = useCommonLabel()
  const [isCopied, setIsCopied] = useState(false)
  const copy = (text: string) => {
    void copyText(text)
    setIsCopied(true)
  }
  const withCopy = (line: string, text: string, isBold = false): ReactElement => (
    <View key={line} style={styles.row}>
      <Text style={[styles.line, isBold && styles.bold]}>{line}</Text>
      <Touchable aria-label={`${commonLabel('copy')} ${text}`} hitSlop={12} onPress={() => copy(text)}>
        <CopySVGIcon width={20} height={20} color={appColors.main} />
      </Touchable>
    </View>
  )
  return (
    <SheetBottom
      visible={visible}
      label={<OwnText id="componentV2.bankTransferPopup.bankTransfer" />}
      showCloseButton={false}
      flexNum={{left: 0.8, center: 1.6, right: 1.1}}
      headerRightComponent={
        <Touchable onPress={() => copy(texts.all)} style={styles.copyAll}>
          <CopySVGIcon width={16} height={16} color={appColors.main} />
          <Text style={styles.copyLabel}>
            <OwnText id="componentV2.bankTransferPopup.copyAll" />
          </Text>
        </Touchable>
      }
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <Text style={typography.BodyBold}>{texts.header}</Text>
        {withCopy(texts.order, orderNo, true)}
        <Text style={typography.BodyBold}>{texts.amount}</Text>
        <NumberedSteps
          steps={[
            <View key={1} style={styles.lines}>
              {texts.account.map(line =>
                line === texts.accountNumber ? (
                  withCopy(line, TRANSFER_BANK.account)
                ) : (
                  <Text key={line} style={typography.BodyLight}>
                    {line}
                  </Text>
                ),
              )}
            </View>,
            <Text key={2}>{texts.proof}</Text>,
            <Text key={3}>{texts.processing}</Text>,
          ]}
        />
        <Text style={styles.tip}>{texts.tip}</Text>
        <Button
          color="appColor"
          label={<OwnText id="componentV2.bankTransferPopup.confirmBtn" />}
          onPress={onBtnPress}
          testID="bankTransferPopup_confirm"
        />
      </ScrollView>
      <Snackbar visible={isCopied} onDismiss={() => setIsCopied(false)}>
        <OwnText id="componentV2.bankTransferPopup.copied" />
      </Snackbar>
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  body: {padding: 16, paddingTop: 24, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 12},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  line: {...typography.BodyLight, flexShrink: 1},
  bold: typography.BodyBold,
  lines: {rowGap: 4},
  copyAll: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  copyLabel: {...typography.Small, color: appColors[15]},
  tip: {...typography.SmallLight, color: colorTokens.grey50},
})
