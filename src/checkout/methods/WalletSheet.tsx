import {useEffect, useState} from 'react'
import type {ReactElement, ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {useStableCallback} from '@/Component/hooks'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {useWalletStatus} from './useWalletStatus'
import {walletTexts} from './walletTexts'

/** Result of opening the wallet, as far as the wallet reports it. */
interface StartResult {
  didCancel?: boolean
  error?: ErrorDialogRecord
}

interface WalletSheetProps {
  wallet: keyof typeof walletTexts
  /** The wallet's own name. */
  label: string
  visible: boolean
  billId: string
  /** Opens the wallet. Called shortly after the sheet has opened, and on each press of the button. */
  start: () => Promise<StartResult>
  startsAfterMs?: number
  renderButton: (press: () => void) => ReactNode
  completeTestID: string
  /** The wallet reports its result to the app. While it may be open, the backdrop does not close the sheet. */
  reportsResult?: boolean
  isBusy?: boolean
  onPaid: () => void
  onClose: () => void
}

/** Opens a wallet's app, in which the pro pays the bill. Afterwards a button checks whether the payment has arrived. */
export function WalletSheet(props: WalletSheetProps) {
  const {
    wallet,
    label,
    visible,
    billId,
    start,
    startsAfterMs = 300,
    reportsResult = false,
    isBusy = false,
    onPaid,
    onClose,
  } = props
  const {intro, steps, complete} = walletTexts[wallet]
  const [isOpened, setIsOpened] = useState(false)
  const [startError, setStartError] = useState<ErrorDialogRecord>()
  const status = useWalletStatus(wallet, billId, onPaid)

  const open = useStableCallback(async () => {
    setIsOpened(true)
    const {didCancel, error} = await start()
    if (didCancel) setIsOpened(false)
    if (error) setStartError(error)
  })
  useEffect(() => (visible ? clock.after(startsAfterMs, () => void open()) : undefined), [visible, open, startsAfterMs])

  const error = startError ?? status.error
  const closeError = () => {
    setStartError(undefined)
    status.clearError()
  }
  return (
    <SheetBottom
      visible={visible}
      label={label}
      allowBackdropPress={!reportsResult || !isOpened}
      showLoading={isBusy}
      errorBox={{visible: error !== undefined, error, onClose: closeError}}
      onClosedPress={onClose}
      onBackdropPress={onClose}
    >
      <View style={styles.body}>
        <Text style={typography.BodyBold}>{intro}</Text>
        <NumberedSteps steps={steps} />
        <View style={styles.buttons}>
          {props.renderButton(() => void open())}
          <Button
            color="secondary"
            label={complete}
            loading={status.isChecking}
            disabled={!isOpened || status.isChecking}
            onPress={() => void status.checkStatus()}
            testID={props.completeTestID}
          />
        </View>
      </View>
    </SheetBottom>
  )
}

/** Each step is a text, or a `View` with several lines. */
export const NumberedSteps = ({steps}: {steps: readonly ReactElement[]}) =>
  steps.map((step, index) => (
    <View key={index} style={styles.step}>
      <Text style={typography.BodyLight}>{index + 1}.</Text>
      <View style={styles.text}>{step.type === View ? step : <Text style={typography.BodyLight}>{step}</Text>}</View>
    </View>
  ))

const styles = StyleSheet.create({
  body: {padding: 16, paddingTop: 24, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 12},
  buttons: {marginTop: 12, rowGap: 12},
  step: {flexDirection: 'row', columnGap: 8},
  text: {flex: 1},
})
