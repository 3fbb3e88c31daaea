import {useState} from 'react'
import type {ReactElement} from 'react'
import {useIntl} from 'react-intl'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import {CopySVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'
import {copyText} from '@/platform/clipboard'
import {Snackbar} from './Snackbar'
import {transferTexts} from './transferTexts'
import {NumberedSteps} from './WalletSheet'

interface BankTransferPopupProps {
  visible: boolean
  orderNo: string
  /** Currency units, with separators. */
  price: string
  onBtnPress: () => void
}

/** Where to send the money. Only its own button closes it: nobody should lose these details by a slip of the thumb. */
export function BankTransferPopup({visible, orderNo, price, onBtnPress}: BankTransferPopupProps) {
  const texts = transferTexts(useIntl(), orderNo, price)
  const spoken = useSpoken()
  const [isCopied, setIsCopied] = useState(false)
  const copy = (text: string) => {
    void copyText(text)
    setIsCopied(true)
  }
  const withCopy = (line: string, text: string): ReactElement => (
    <View key={line} style={styles.row}>
      <Text style={styles.line}>{line}</Text>
      <Touchable aria-label={`${spoken('copy')} ${text}`} hitSlop={12} onPress={() => copy(text)}>
        <CopySVGIcon width={20} height={20} color={appColors.main} />
      </Touchable>
    </View>
  )
  return (
    <SheetBottom
      visible={visible}
      label={texts.title}
      showCloseButton={false}
      flexNum={{left: 1, center: 1, right: 1}}
      headerRightComponent={(
        <Touchable onPress={() => copy(texts.all)} style={styles.copyAll}>
          <CopySVGIcon width={16} height={16} color={appColors.main} />
          <Text style={styles.copyLabel}>{texts.copyAll}</Text>
        </Touchable>
      )}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <Text style={typography.BodyBold}>{texts.header}</Text>
        {withCopy(texts.order, orderNo)}
        <Text style={typography.BodyBold}>{texts.amount}</Text>
        <NumberedSteps steps={[
          <View key={1} style={styles.lines}>
            {texts.account.map(line => line === texts.accountNumber
              ? withCopy(line, texts.accountOnly)
              : <Text key={line} style={typography.BodyLight}>{line}</Text>)}
          </View>,
          <Text key={2}>{texts.proof}</Text>,
          <Text key={3}>{texts.then}</Text>,
        ]} />
        <Text style={styles.tip}>{texts.tip}</Text>
        <Button color="appColor" label={texts.confirm} onPress={onBtnPress} testID="bankTransferPopup_confirm" />
      </ScrollView>
      <Snackbar visible={isCopied} onDismiss={() => setIsCopied(false)}>{texts.copied}</Snackbar>
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  body: {padding: 16, paddingTop: 24, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 12},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  line: {...typography.BodyRegular, flexShrink: 1},
  lines: {rowGap: 4},
  copyAll: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  copyLabel: {...typography.Small, color: appColors[15]},
  tip: {...typography.SmallLight, color: colorTokens.grey50},
})
