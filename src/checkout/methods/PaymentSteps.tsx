import {formatPrice} from '@/Component/texts/format'
import type {Payment} from '../bill/usePay'
import {usePaymentScreen} from '../PaymentScreenContext'
import {BankTransferPopup} from './BankTransferPopup'
import {ToStorePopup} from './ToStorePopup'
import {AlipayhkPopup, PaymePopup, XPayPopup} from './WalletPopups'

/** The sheets that take over once the pro has pressed the button. */
export function PaymentSteps({payment}: {payment: Payment}) {
  const {billId, requestId, price} = usePaymentScreen().billDetail
  const {step, close, openReceipt} = payment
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
      <ToStorePopup visible={step.at === 'toStore'} onConfirm={payment.payAtStore} onClose={close} />
      <BankTransferPopup
        visible={step.at === 'bankTransfer'}
        orderNo={requestId || billId}
        // What was agreed on, whatever coupon the form has by now.
        price={formatPrice((step.at === 'bankTransfer' && step.amount) || price)}
        onBtnPress={payment.leaveAfterTransfer}
      />
    </>
  )
}
