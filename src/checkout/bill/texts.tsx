import {useIntl} from 'react-intl'

/** What becomes of money has to be clear in the pro's own language; no table holds these texts. */
const texts = {
  networkError: ['網絡連接錯誤', 'Network error'],
  /** Nobody could be asked. */
  unknown: [
    '暫時未能確認付款是否成功。恢復網絡後請再按一次付款，我們會先查核此帳單，不會重複收費。',
    'We could not confirm whether your payment went through. Once you are back online, press pay again: we check this bill first, so you are never charged twice.',
  ],
  stillAsking: [
    '正在確認付款結果，請勿重複付款。恢復網絡後會自動繼續。',
    'We are still confirming your payment, so please don’t pay again. This goes on by itself once you are back online.',
  ],
  noPayLink: ['獲取付款連結失敗', 'Cannot get the payment link'],
  paid: ['付款成功', 'Payment successful'],
  goBack: ['返回', 'Back'],
} as const

export function MoneyText({name}: {name: keyof typeof texts}) {
  return texts[name][useIntl().locale.startsWith('zh') ? 0 : 1]
}

/** Where a failure brought no reason of its own. */
export const networkError = <MoneyText name="networkError" />
