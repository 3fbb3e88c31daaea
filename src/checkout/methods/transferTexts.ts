import {SUPPORT_EMAIL, SUPPORT_PHONE, TRANSFER_BANK} from '@/buildSettings'
import {useOwnTexts} from '../ownTexts'

/** The bank transfer details, line by line and as one text. `price`: currency units, with separators. */
export function useTransferTexts(orderNo: string, price: string) {
  const ownText = useOwnTexts()
  const header = ownText('componentV2.bankTransferPopup.header')
  const order = ownText('componentV2.bankTransferPopup.orderNo', {orderNo})
  const amount = ownText('componentV2.bankTransferPopup.price', {price})
  const accountNumber = ownText('componentV2.bankTransferPopup.step1.item3', {bankNo: TRANSFER_BANK.account})
  const account = [
    ownText('componentV2.bankTransferPopup.step1.item1', {price}),
    ownText('componentV2.bankTransferPopup.step1.item2', {bank: TRANSFER_BANK.name}),
    accountNumber,
    ownText('componentV2.bankTransferPopup.step1.item4', {holder: TRANSFER_BANK.holder}),
  ]
  const proof = ownText('componentV2.bankTransferPopup.bankTransferStep2', {email: SUPPORT_EMAIL})
  const processing = ownText('componentV2.bankTransferPopup.bankTransferStep3')
  const tip = ownText('componentV2.bankTransferPopup.bankTransferTip', {phone: SUPPORT_PHONE})
  const all = [
    header,
    order,
    amount,
    '\n',
    `1. ${account.join('\n')}`,
    `2. ${proof}`,
    `3. ${processing}`,
    '\n',
    tip,
  ].join('\n')
  return {header, order, amount, account, accountNumber, proof, processing, tip, all}
}
