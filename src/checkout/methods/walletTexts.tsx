import {FormattedMessage} from 'react-intl'

/** What each wallet's sheet says: what will happen, and two steps. */
export const walletTexts = {
  payme: {
    intro: (
      <FormattedMessage
        id="paymentScreenV2.paymePopupTitle"
        defaultMessage="您已選擇以PayMe作為付款方式，並且將被重新定向至PayMe應用程式以完成付款。"
      />
    ),
    steps: [
      <FormattedMessage
        key={1}
        id="paymentScreenV2.paymePopupDescription1"
        defaultMessage="在 PayMe 完成交易後，請留在此頁面等待確認"
      />,
      <FormattedMessage
        key={2}
        id="paymentScreenV2.paymePopupDescription2"
        defaultMessage="如果 PayMe 完成付款後1分鐘內，頁面未跳轉，請點擊下方的「已完成PayMe付款」按鍵。"
      />,
    ],
    complete: <FormattedMessage id="paymentScreenV2.paymePopupCompleteBtn" defaultMessage="已完成PayMe付款" />,
    notFound: (
      <FormattedMessage
        id="paymentScreenV2.paymeNotFound"
        defaultMessage="未能開啟 PayMe，請先安裝 PayMe 應用程式或選擇其他付款方法。"
      />
    ),
  },
  alipayhk: {
    intro: (
      <FormattedMessage
        id="paymentScreenV2.alipayhkPopupTitle"
        defaultMessage="你已選擇以 AlipayHK 作為付款方式，並且將被重新定向至 AlipayHK 應用程式以完成付款。"
      />
    ),
    steps: [
      <FormattedMessage
        key={1}
        id="paymentScreenV2.alipayhkPopupDescription1"
        defaultMessage="在 AlipayHK 完成交易後，請留在此頁面等待確認"
      />,
      <FormattedMessage
        key={2}
        id="paymentScreenV2.alipayhkPopupDescription2"
        defaultMessage="如果 AlipayHK 完成付款後1分鐘內，頁面未跳轉，請點擊下方的「已完成 AlipayHK 付款」按鍵。"
      />,
    ],
    complete: <FormattedMessage id="paymentScreenV2.alipayhkPopupCompleteBtn" defaultMessage="已完成 AlipayHK 付款" />,
  },
  xpay: {
    intro: (
      <FormattedMessage
        id="paymentScreenV2.xpayPopupTitle"
        defaultMessage="您已選擇以 X Wallet 作為付款方式，並且將被重新定向至X Wallet應用程式以完成付款。"
      />
    ),
    steps: [
      <FormattedMessage
        key={1}
        id="paymentScreenV2.xpayPopup.Description1"
        defaultMessage="在 X Wallet 完成交易後，請留在此頁面等待確認"
      />,
      <FormattedMessage
        key={2}
        id="paymentScreenV2.xpayPopup.Description2"
        defaultMessage="如果 X Wallet 完成付款後1分鐘內，頁面未跳轉，請點擊下方的「已完成 X Pay 付款」按鍵。"
      />,
    ],
    complete: <FormattedMessage id="paymentScreenV2.xpayPopup.CompleteBtn" defaultMessage="已完成 X Pay 付款" />,
  },
}

export const notCompleted = <FormattedMessage id="paymentScreenV2.paymentNotCompleted" defaultMessage="付款未完成" />
