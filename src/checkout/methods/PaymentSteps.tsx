import {useIsFocused} from '@react-navigation/native'
import {formatPrice} from '@/Component/texts/format'
import type {Payment} from '../bill/usePay'
import {usePaymentScreen} from '../PaymentScreenContext'
import {BankTransferPopup} from './BankTransferPopup'
import {ToStorePopup} from './ToStorePopup'
import {AlipayhkPopup, PaymePopup, XPayPopup} from './WalletPopups'

/** The sheets that take over once the pro has pressed the button. What opens above the bill meanwhile is not covered by them. */
export function PaymentSteps({payment}: {payment: Payment}) {
  const {billId, requestId, price} = usePaymentScreen().billDetail
  const {step, close, openReceipt} = payment
  const isFocused = useIsFocused()
  const common = {billId, onClose: close}
  return (
    <>
      <PaymePopup {...common} visible={step.at === 'payme'} appLink={step.at === 'payme' ? step.link : ''} onPaid={() => openReceipt('payme')} />
      <XPayPopup {...common} visible={step.at === 'xpay'} payLinkUrl={step.at === 'xpay' ? step.link : ''} onPaid={() => openReceipt('xpay')} />
      <AlipayhkPopup
        {...common}
        visible={step.at === 'alipayhk'}
        orderString={step.at === 'alipayhk' ? step.orderString : ''}
        onPaid={() => openReceipt('alipayhk')}
      />
      <ToStorePopup visible={isFocused && step.at === 'toStore'} onConfirm={payment.payAtStore} onClose={close} />
      <BankTransferPopup
        visible={isFocused && step.at === 'bankTransfer'}
        orderNo={requestId || billId}
        price={formatPrice(price)}
        onBtnPress={payment.leaveAfterTransfer}
      />
    </>
  )
}
