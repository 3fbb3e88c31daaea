import {defineMessages} from 'react-intl'

export const conversationListMessages = defineMessages({
  header: {id: 'conversationListScreen.header', defaultMessage: '訊息中心'},
  allProfile: {id: 'conversationListScreen.allProfile', defaultMessage: '全部檔案'},
  selectProfile: {id: 'conversationListScreen.selectProfile', defaultMessage: '選擇專家檔案'},
  searchBoxPlaceholder: {id: 'conversationListScreen.searchBoxPlaceholder', defaultMessage: '搜尋客戶或服務名稱'},
  cancel: {id: 'conversationListScreen.cancel', defaultMessage: '取消'},
  noSearchResult: {id: 'conversationListScreen.noSearchResult', defaultMessage: '沒有搜尋結果'},
  noMessage: {id: 'conversationListScreen.noMessage', defaultMessage: '暫時沒有訊息'},
  guest: {id: 'conversationListScreen.guest', defaultMessage: '訪客'},
  quoteUpdated: {id: 'chatScreen.quoteUpdated', defaultMessage: '報價已更新'},
})
