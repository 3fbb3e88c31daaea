import type {IntlShape} from 'react-intl'
import {SUPPORT_EMAIL, SUPPORT_PHONE, TRANSFER_BANK} from '@/buildSettings'

/** They stand in no table: every language shows them so. */
export function transferTexts({formatMessage}: IntlShape, orderNo: string, price: string) {
  const say = (name: string, defaultMessage: string, values?: Record<string, string>) =>
    formatMessage({id: `componentV2.bankTransferPopup.${name}`, defaultMessage}, values)

  const header = say('header', '選用銀行轉賬的預約方式：')
  const order = say('orderNo', '訂單編號：{orderNo}', {orderNo})
  const amount = say('price', '金額：HK{price}', {price: `$${price}`})
  const accountNumber = say('step1.item3', '銀行賬戶號碼: {bankNo}', {bankNo: TRANSFER_BANK.account})
  const account = [
    say('step1.item1', '請於24小時內透過銀行轉賬方式將 HK${price} 轉賬至以下賬號', {price}),
    say('step1.item2', '銀行名稱: {bank}', {bank: TRANSFER_BANK.name}),
    accountNumber,
    say('step1.item4', '銀行賬戶名稱: {holder}', {holder: TRANSFER_BANK.holder}),
  ]
  const proof = say('bankTransferStep2', '完成轉賬後，請將銀行入數紙發到 {email}，並註明訂單編號。', {email: SUPPORT_EMAIL})
  const then = say('bankTransferStep3', '客服收到你的入數紙後會於辦公時間內處理你的訂單。')
  const tip = say(
    'bankTransferTip',
    '*辦公時間為上午9時至下午6時，公眾假期除外。完成轉賬並經客服確認後，訂單方為生效。如有查詢，請致電 {phone}。',
    {phone: SUPPORT_PHONE},
  )
  return {
    title: say('bankTransfer', '銀行轉帳'),
    copyAll: say('copyAll', '複製全部'),
    copied: say('copied', '已複製'),
    confirm: say('confirmBtn', '明白'),
    header, order, amount, account, accountNumber, accountOnly: TRANSFER_BANK.account, proof, then, tip,
    /** The whole instructions, as they are copied. */
    all: [header, order, amount, '\n', `1. ${account.join('\n')}`, `2. ${proof}`, `3. ${then}`, '\n', tip].join('\n'),
  }
}
