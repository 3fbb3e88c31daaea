import {SUPPORT_EMAIL, SUPPORT_PHONE, TRANSFER_BANK} from '@/buildSettings'
import {useOwnTexts} from '../ownTexts'

/** The bank transfer details, line by line and as one text. `price`: currency units, with separators. */
export function useTransferTexts(orderNo: string, price: string) {
  const say = useOwnTexts()
  const header = say('componentV2.bankTransferPopup.header')
  const order = say('componentV2.bankTransferPopup.orderNo', {orderNo})
  const amount = say('componentV2.bankTransferPopup.price', {price})
  const accountNumber = say('componentV2.bankTransferPopup.step1.item3', {bankNo: TRANSFER_BANK.account})
  const account = [
    say('componentV2.bankTransferPopup.step1.item1', {price}),
    say('componentV2.bankTransferPopup.step1.item2', {bank: TRANSFER_BANK.name}),
    accountNumber,
    say('componentV2.bankTransferPopup.step1.item4', {holder: TRANSFER_BANK.holder}),
  ]
  const proof = say('componentV2.bankTransferPopup.bankTransferStep2', {email: SUPPORT_EMAIL})
  const then = say('componentV2.bankTransferPopup.bankTransferStep3')
  const tip = say('componentV2.bankTransferPopup.bankTransferTip', {phone: SUPPORT_PHONE})
  const all = [header, order, amount, '\n', `1. ${account.join('\n')}`, `2. ${proof}`, `3. ${then}`, '\n', tip].join(
    '\n',
  )
  return {header, order, amount, account, accountNumber, proof, then, tip, all}
}
