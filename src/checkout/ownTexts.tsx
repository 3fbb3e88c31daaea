import {useIntl} from 'react-intl'
import {ownMessage} from '@/Component/texts/OwnText'

/** Chinese and English texts that are missing from the language tables. */
const texts = {
  'componentV2.bankTransferPopup.bankTransfer': ['銀行轉帳', 'Bank transfer'],
  'componentV2.bankTransferPopup.copyAll': ['複製全部', 'Copy all'],
  'componentV2.bankTransferPopup.copied': ['已複製', 'Copied'],
  'componentV2.bankTransferPopup.header': ['選用銀行轉賬的預約方式：', 'How to pay by bank transfer:'],
  'componentV2.bankTransferPopup.orderNo': ['訂單編號：{orderNo}', 'Order number: {orderNo}'],
  'componentV2.bankTransferPopup.price': ['金額：HK{price}', 'Amount: HK{price}'],
  'componentV2.bankTransferPopup.step1.item1': [
    '請於24小時內透過銀行轉賬方式將 HK${price} 轉賬至以下賬號',
    'Transfer HK${price} to this account within 24 hours',
  ],
  'componentV2.bankTransferPopup.step1.item2': ['銀行名稱: {bank}', 'Bank: {bank}'],
  'componentV2.bankTransferPopup.step1.item3': ['銀行賬戶號碼: {bankNo}', 'Account number: {bankNo}'],
  'componentV2.bankTransferPopup.step1.item4': ['銀行賬戶名稱: {holder}', 'Account holder: {holder}'],
  'componentV2.bankTransferPopup.bankTransferStep2': [
    '完成轉賬後，請將銀行入數紙發到 {email}，並註明訂單編號。',
    'Then send the bank slip to {email} and state your order number.',
  ],
  'componentV2.bankTransferPopup.bankTransferStep3': [
    '客服收到你的入數紙後會於辦公時間內處理你的訂單。',
    'Our customer service will process your order during office hours once the slip is received.',
  ],
  'componentV2.bankTransferPopup.bankTransferTip': [
    '*辦公時間為上午9時至下午6時，公眾假期除外。完成轉賬並經客服確認後，訂單方為生效。如有查詢，請致電 {phone}。',
    '*Office hours are 9 a.m. to 6 p.m. except public holidays. Your order takes effect once the transfer is done and confirmed. For questions please call {phone}.',
  ],
  'componentV2.bankTransferPopup.confirmBtn': ['明白', 'Got It'],
  'componentV2.creditCardInput.number.invalid': ['無效信用卡號碼', 'Invalid card number'],
  'componentV2.creditCardInput.expired.invalid': ['無效有效期', 'Invalid expiry date'],
  'componentV2.creditCardInput.cvc.invalid': ['無效CVC', 'Invalid CVC'],
  'componentV2.directService.rescheduleInfo.orderNo': ['訂單編號', 'Order number'],
  'componentV2.directService.rescheduleInfo.bookService': ['預約服務', 'Service'],
  'componentV2.directService.rescheduleInfo.originServiceTime': ['原本服務時間', 'Original time'],
  'componentV2.directService.rescheduleInfo.newServiceTime': ['最新服務時間', 'New time'],
  'componentV2.questionForm.customDate': ['自訂日期', 'Other date'],
  'paymentScreen.bookingDetail.merchant': ['商戶', 'Merchant'],
  'paymentScreen.bookingDetail.address': ['地址', 'Address'],
  'paymentScreen.bookingDetail.date': ['日期', 'Date'],
  'paymentScreen.bookingDetail.serviceTimes.title': ['套票類型', 'Package'],
  'paymentScreen.bookingDetail.serviceTimes.content': ['{times}次', '{times} times'],
  'paymentScreen.bookingDetail.miniStoreServiceDuration': ['預計儲存時長', 'Storage time'],
  'paymentScreen.bookingDetail.quantity.package': ['套票數量', 'Packages'],
  'paymentScreen.bookingDetail.quantity.product': ['數量', 'Quantity'],
  'paymentScreen.bookingDetail.quantity.service': ['人數', 'People'],
  'paymentScreen.bookingDetail.quantityUnit': ['位', 'people'],
  'paymentScreen.bookingDetail.contact': ['聯絡人', 'Contact'],
  'paymentScreen.bookingDetail.dateTimeFormTitle': ['更改服務日期及時間', 'Date and time'],
  'paymentScreen.bookingDetail.quantityFormMiniStorageTitle': ['更改預計儲存時長', 'Storage time'],
  'paymentScreen.bookingDetail.quantityFormTitle': ['更改人數', 'Number of people'],
  'paymentScreen.bookingDetail.contactFormTitle': ['聯絡資料', 'Contact details'],
  'paymentScreen.bookingDetail.name': ['姓名', 'Name'],
  'paymentScreen.bookingDetail.phone': ['電話', 'Phone'],
  'paymentScreen.bookingDetail.email': ['電郵', 'Email'],
  'paymentScreen.bookingDetail.confirm': ['確認', 'Confirm'],
  'paymentScreenV2.copied': ['已複製', 'Copied'],
  'paymentScreenV2.purchaseDate': ['購買時間', 'Bought on'],
  'paymentScreenV2.packageDealReminderTitle': ['提提你', 'Reminder'],
  'paymentScreenV2.packageDealReminderContent': [
    '優惠可於{date}或之前兌換，兌換碼會於付款確認後發送至你的電郵地址，詳情可參考下方的常見問題。',
    'Use this deal by {date}. Your codes come by email once the payment is confirmed; the questions below tell you more.',
  ],
  'paymentScreenV2.rescheduleHeader': ['更改預約詳情', 'Change booking'],
  'store.storeDetail.bookingSection.bookingCard.bookingForm.date': ['日期', 'Date'],
  'store.storeDetail.bookingSection.bookingCard.bookingForm.time': ['時間', 'Time'],
  'store.storeDetail.bookingSection.bookingCard.bookingForm.requiredField': ['請選擇服務時間', 'Please choose a time'],
  'store.storeDetail.bookingSection.bookingCard.bookingForm.chooseDate': ['請先選擇日期', 'Please choose a date first'],
  'store.storeDetail.bookingSection.bookingCard.bookingForm.noSchedule': [
    '今日已約滿，請選擇其他日子',
    'This day is fully booked. Please choose another one.',
  ],
  'storeHelper.unitLabel.month': ['個月', ' months'],
  'storeHelper.unitLabel.day': ['日', ' days'],
  'storeHelper.unitLabel.year': ['年', ' years'],

  // Mostly about the outcome of a payment.
  networkError: ['網絡連接錯誤', 'Network error'],
  confirming: [
    '正在確認付款結果，請勿重複付款。\n你可以先離開，有結果時會立即通知你。',
    'We are confirming your payment, so please don’t pay again.\nYou may leave: we will tell you as soon as we know.',
  ],
  /** Button in the checkout's footer. */
  isConfirming: ['付款確認中', 'Confirming payment'],
  otherOpenHead: ['另一筆付款仍在確認中', 'Another payment is still being confirmed'],
  otherOpen: [
    '請先查看該筆付款的結果，以免重複付款。如這是另一項購買，你可以繼續付款。',
    'Please look at that payment first, so that you don’t pay twice. If this is a different purchase, you can go on.',
  ],
  seePayment: ['查看付款', 'See payment'],
  /** The pro still has to confirm at the bank, or to transfer the money. */
  waitsForPayer: [
    '你的付款尚未完成，請返回帳單繼續。',
    'Your payment is not complete yet. Please go back to the bill to finish it.',
  ],
  earlierUnknown: [
    '未能確認你較早前的付款是否已完成，請稍後再試。',
    'We can’t check right now whether your earlier payment went through. Please try again in a moment.',
  ],
  neverCompletedHead: ['付款尚未完成', 'Payment not completed'],
  neverCompleted: [
    '較早前的付款一直未完成。如你的信用卡、錢包及銀行戶口沒有付款紀錄，可以重新付款。',
    'An earlier payment was never completed. If your card, wallet and bank account show no payment for it, you can pay again.',
  ],
  toBill: ['返回帳單', 'See the bill'],
  couponNotUsed: ['未能使用優惠券', 'Coupon not used'],
  couponRefused: [
    '{reason}已取消使用這張優惠券，請查看最新的總金額。',
    '{reason}This coupon has been taken off, so please look at the new total.',
  ],
  noPayLink: ['獲取付款連結失敗', 'Cannot get the payment link'],
  paid: ['付款成功', 'Payment successful'],
  paidBill: ['已付款', 'Paid'],
  /** To be paid at the store or by the month. */
  agreedBill: ['已確認', 'Confirmed'],
  goBack: ['返回', 'Back'],
  fewer: ['減少', 'Fewer'],
  more: ['增加', 'More'],
} as const

type OwnTextId = keyof typeof texts
type Values = Record<string, string | number>

export function useOwnTexts(): (id: OwnTextId, values?: Values) => string {
  const intl = useIntl()
  return (id, values) => {
    const [defaultMessage, english] = texts[id]
    return intl.formatMessage(ownMessage({id, defaultMessage, english}, intl.locale), values)
  }
}

export const OwnText = ({id, values}: {id: OwnTextId; values?: Values}) => useOwnTexts()(id, values)

/** Shown when an error has no message of its own. */
export const networkError = <OwnText id="networkError" />
