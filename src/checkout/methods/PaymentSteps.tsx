import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {formatPrice} from '@/Component/texts/format'
import type {PaymentFlow} from '../bill/usePay'
import {OwnText} from '../ownTexts'
import {usePaymentScreen} from '../PaymentScreenContext'
import {BankTransferPopup} from './BankTransferPopup'
import {ToStorePopup} from './ToStorePopup'
import {AlipayhkPopup, PaymePopup, XPayPopup} from './WalletPopups'

/** The sheets and dialogs that may follow after the pro presses "pay". */
export function PaymentSteps({paymentFlow}: {paymentFlow: PaymentFlow}) {
  const {billId, requestId, price} = usePaymentScreen().billDetail
  const {step, close, confirm} = paymentFlow
  const common = {billId, onClose: close}
  return (
    <>
      <PaymePopup
        {...common}
        visible={step.at === 'payme'}
        appLink={step.at === 'payme' ? step.link : ''}
        onPaid={() => confirm('payme')}
      />
      <XPayPopup
        {...common}
        visible={step.at === 'xpay'}
        payLinkUrl={step.at === 'xpay' ? step.link : ''}
        onPaid={() => confirm('xpay')}
      />
      <AlipayhkPopup
        {...common}
        visible={step.at === 'alipayhk'}
        orderString={step.at === 'alipayhk' ? step.orderString : ''}
        onPaid={() => confirm('alipayhk')}
      />
      <ToStorePopup visible={step.at === 'toStore'} onConfirm={paymentFlow.payAtStore} onClose={close} />
      <BankTransferPopup
        visible={step.at === 'bankTransfer'}
        orderNo={requestId || billId}
        // The amount that was agreed on, even if another coupon has been chosen since.
        price={formatPrice((step.at === 'bankTransfer' && step.amount) || price)}
        onBtnPress={paymentFlow.leaveAfterTransfer}
      />
      <DialogWrapper
        visible={step.at === 'otherPayment'}
        header={<OwnText id="otherOpenHead" />}
        message={<OwnText id="otherOpen" />}
        onRequestClose={close}
        actions={[
          {
            variant: 'outlined',
            label: <FormattedMessage id="paymentScreenV2.keepPayment" defaultMessage="繼續付款" />,
            onPress: paymentFlow.payAnyway,
          },
          {
            label: <OwnText id="seePayment" />,
            onPress: () => step.at === 'otherPayment' && paymentFlow.openReceipt(step.receipt),
          },
        ]}
      />
    </>
  )
}
