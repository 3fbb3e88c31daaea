import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {AlipayHk} from '@/platform/alipayhk'
import {clock} from '@/platform/clock'
import {links} from '@/platform/links'
import {WalletButtonFace} from './pictures'
import {WalletSheet} from './WalletSheet'
import {walletTexts} from './walletTexts'

interface PopupProps {
  visible: boolean
  billId: string
  /** The wallet reports that the bill is paid. */
  onPaid: () => void
  onClose: () => void
}

/** The AlipayHK app reports a payment a moment before the back end knows of it. */
const ALIPAY_SETTLES_MS = 2500

export function PaymePopup({appLink, ...props}: PopupProps & {appLink: string}) {
  const start = () =>
    links.open(appLink).then(
      () => ({}),
      () => ({error: {errorMessage: walletTexts.payme.notFound}}),
    )
  return (
    <WalletSheet
      {...props}
      wallet="payme"
      label="PayMe"
      start={start}
      renderButton={press => (
        <Touchable onPress={press} testID="payme_navigate_button">
          <WalletButtonFace name="PayMe" />
        </Touchable>
      )}
      completeTestID="payme_complete_btn"
    />
  )
}

export function XPayPopup({payLinkUrl, ...props}: PopupProps & {payLinkUrl: string}) {
  const start = () =>
    links.open(payLinkUrl).then(
      () => ({}),
      () => ({error: {errorHead: 'Error', errorMessage: 'Invalid Payment Link'}}),
    )
  return (
    <WalletSheet
      {...props}
      wallet="xpay"
      label="X Wallet"
      start={start}
      startsAfterMs={0}
      renderButton={press => (
        <Button
          color="appColor"
          label={<FormattedMessage id="paymentScreenV2.xpayPopup.btnPayment" defaultMessage="以 X Wallet App 付款" />}
          onPress={press}
          testID="xpay_navigate_button"
        />
      )}
      completeTestID="xpay_complete_btn"
    />
  )
}

export function AlipayhkPopup({orderString, ...props}: PopupProps & {orderString: string}) {
  const [isSettling, setIsSettling] = useState(false)
  const start = async () => {
    const {success, didCancel, error} = await AlipayHk.alipay(orderString)
    if (success) {
      setIsSettling(true)
      clock.after(ALIPAY_SETTLES_MS, () => {
        setIsSettling(false)
        props.onPaid()
      })
      return {}
    }
    return didCancel
      ? {didCancel}
      : {error: {errorHead: '', errorMessage: error ? JSON.stringify(error) : walletFailed}}
  }
  return (
    <WalletSheet
      {...props}
      wallet="alipayhk"
      label="AlipayHK"
      start={start}
      reportsResult
      isBusy={isSettling}
      renderButton={press => (
        <Touchable onPress={press} testID="alipayhk_navigation_btn">
          <WalletButtonFace name="AlipayHK" />
        </Touchable>
      )}
      completeTestID="alipayhk_check_status_btn"
    />
  )
}

const walletFailed = <FormattedMessage id="paymentScreenV2.paymentFailHeader" defaultMessage="付款失敗" />
