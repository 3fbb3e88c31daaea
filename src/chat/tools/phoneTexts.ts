import {defineMessages} from 'react-intl'

/** The pro's side of a phone request. The customer's side is not part of this app. */
export const phoneRequestBubbleMessages = defineMessages({
  askPhoneToConsumer: {
    id: 'componentV2.giftChat.phoneRequestBubble.askPhoneToConsumer',
    defaultMessage: '向客戶查詢電話號碼',
  },
  askPhoneToConsumerContent: {
    id: 'componentV2.giftChat.phoneRequestBubble.askPhoneToConsumerContent',
    defaultMessage:
      '為保障用戶的個人私隱，請等待客戶同意以展示客戶電話號碼。如發現電話號碼有不合理的使用情況，平台將會作出相應懲罰。',
  },
  privacyProtectContent: {
    id: 'componentV2.giftChat.phoneRequestBubble.privacyProtectContent',
    defaultMessage: '平台嚴格保障用戶的個人私隱，如發現電話號碼有不合理的使用情況，將會作出相應懲罰。',
  },
  waitingConsumerReply: {
    id: 'componentV2.giftChat.phoneRequestBubble.waitingConsumerReply',
    defaultMessage: '等待客戶回覆',
  },
  rejectToShow: {id: 'componentV2.giftChat.phoneRequestBubble.rejectToShow', defaultMessage: '拒絕展示'},
  call: {id: 'componentV2.giftChat.phoneRequestBubble.call', defaultMessage: '撥打'},
  copy: {id: 'componentV2.giftChat.phoneRequestBubble.copy', defaultMessage: '複製'},
  customerRejectPhoneEnqriry: {
    id: 'componentV2.giftChat.phoneRequestBubble.customerRejectPhoneEnqriry',
    defaultMessage: '客戶拒絕你的查詢',
    english: 'The customer declined your request',
  },
  continueTalkWithTextAndAudio: {
    id: 'componentV2.giftChat.phoneRequestBubble.continueTalkWithTextAndAudio',
    defaultMessage: '你可繼續使用文字溝通，或使用語音輸入提升溝通效率',
    english: 'You can go on by text, or send voice messages to save time',
  },
  customerNoResponse: {
    id: 'componentV2.giftChat.phoneRequestBubble.customerNoResponse',
    defaultMessage: '客戶沒有回覆',
  },
  theEnquiryIsExpired: {
    id: 'componentV2.giftChat.phoneRequestBubble.theEnquiryIsExpired',
    defaultMessage: '本次查詢已過期',
  },
  theEnquiryIsExpiredWarning: {
    id: 'componentV2.giftChat.phoneRequestBubble.theEnquiryIsExpiredWarning',
    defaultMessage: '如需重新申請，請與用戶確認清楚後再次發起操作',
  },
})
