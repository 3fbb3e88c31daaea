import {useIntl} from 'react-intl'

/** Sentences that the message tables lack. */
const CHINESE = {
  quoteArrived: '客戶已收到你的報價，你剛才填寫的未有送出。你可在對話中更新報價。',
  textCopied: '你寫的報價說明會一併複製，可在對話中貼上。',
  openConversation: '前往對話',
}
const ENGLISH: typeof CHINESE = {
  quoteArrived: 'The customer already has your quote. What you wrote since was not sent; you can update the quote in the conversation.',
  textCopied: 'Your description will be copied, so that you can paste it there.',
  openConversation: 'Open conversation',
}

export const useLeadTexts = () => (useIntl().locale.startsWith('zh') ? CHINESE : ENGLISH)
