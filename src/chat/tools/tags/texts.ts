import {defineMessages} from 'react-intl'

export const quoteTagMessages = defineMessages({
  addTagTitle: {id: 'chatScreen.quoteTag.addTagModal.addTagTitle', defaultMessage: '添加標籤'},
  addTagLabel: {id: 'chatScreen.quoteTag.addTagModal.addTagLabel', defaultMessage: '新增標籤 (只有你可見)'},
  addTag: {id: 'chatScreen.quoteTag.addTagModal.addTag', defaultMessage: '新增標籤'},
  added: {id: 'chatScreen.quoteTag.addTagModal.added', defaultMessage: '已新增'},
  mostUsed: {id: 'chatScreen.quoteTag.addTagModal.mostUsed', defaultMessage: '常用標籤'},
  confirm: {id: 'chatScreen.quoteTag.addTagModal.confirm', defaultMessage: '確認'},
  tagFormatError: {
    id: 'chatScreen.quoteTag.addTagModal.tagFormatError',
    defaultMessage: '關鍵詞最長15個字元，亦不可含有逗號(,)',
  },
  tagLimitError: {id: 'chatScreen.quoteTag.addTagModal.tagLimitError', defaultMessage: '最多上載5個關鍵詞'},
  tagRepeatError: {id: 'chatScreen.quoteTag.addTagModal.tagRepeatError', defaultMessage: '你已上載這個關鍵詞'},
})

/** Always offered, in this order. A chosen tag is saved in the language in which it was shown. */
export const commonTagMessages = Object.values(
  defineMessages({
    contacted: {id: 'chatScreen.quoteTag.addTagModal.contacted', defaultMessage: '已聯絡'},
    followUp: {id: 'chatScreen.quoteTag.addTagModal.followUp', defaultMessage: '需要跟進'},
    rejected: {id: 'chatScreen.quoteTag.addTagModal.rejected', defaultMessage: '已拒絕'},
    booked: {id: 'chatScreen.quoteTag.addTagModal.booked', defaultMessage: '已預約'},
    cannotContact: {id: 'chatScreen.quoteTag.addTagModal.cannotContact', defaultMessage: '無法聯絡'},
  }),
)
