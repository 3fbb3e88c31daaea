import {useIntl} from 'react-intl'

/** Sentences that the message tables lack. */
const CHINESE = {
  quoteArrived: '你的報價已送達客戶，但其後的修改未有送出。你可在對話中更新報價。',
  openConversation: '前往對話',
}
const ENGLISH: typeof CHINESE = {
  quoteArrived: 'Your quote has reached the customer, but without your latest changes. You can update it in the conversation.',
  openConversation: 'Open conversation',
}

export const useLeadTexts = () => (useIntl().locale.startsWith('zh') ? CHINESE : ENGLISH)
