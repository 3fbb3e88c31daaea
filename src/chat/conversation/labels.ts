import {useIntl} from 'react-intl'

/** Names of what shows an icon alone: only screen readers say them. */
const labels = {
  attach: ['附件', 'Attachments'],
  conversation: ['對話', 'Conversation'],
  discardRecording: ['刪除錄音', 'Delete recording'],
  earlier: ['較早的訊息', 'Earlier messages'],
  fullScreen: ['放大圖片', 'View picture'],
  hideQuotePrice: ['收起報價', 'Hide quote'],
  keyboard: ['鍵盤', 'Keyboard'],
  loadAgain: ['重新載入圖片', 'Load picture again'],
  openDocument: ['開啟文件', 'Open document'],
  openVideo: ['播放影片', 'Play video'],
  pauseVoice: ['暫停語音', 'Pause voice message'],
  playVoice: ['播放語音', 'Play voice message'],
  read: ['已讀', 'Read'],
  record: ['按住錄音', 'Hold to record'],
  remove: ['移除', 'Remove'],
  send: ['傳送', 'Send'],
  sendAgain: ['重新傳送', 'Send again'],
  sending: ['傳送中', 'Sending'],
  sent: ['已傳送', 'Sent'],
} as const

export function useLabels(): (name: keyof typeof labels) => string {
  const {locale} = useIntl()
  return name => labels[name][locale.startsWith('zh') ? 0 : 1]
}
