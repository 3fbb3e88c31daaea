import {isValidElement, type ReactElement, type ReactNode} from 'react'
import {type IntlShape, useIntl} from 'react-intl'
import {type OwnMessage, ownMessage} from './texts/OwnText'

/** The text of a control: a plain string, or an element that translates it. */
export type Displayable = string | ReactElement

/** The plain text of a label, for placeholders and screen readers, which take no elements. */
function textOf(label: ReactNode, intl: IntlShape): string {
  if (typeof label === 'string' || typeof label === 'number') return String(label)
  if (Array.isArray(label)) return label.map(part => textOf(part, intl)).join('')
  if (!isValidElement<Partial<OwnMessage> & {values?: Record<string, string>; children?: ReactNode}>(label)) return ''
  const {id, defaultMessage, english, values, children} = label.props
  // A `FormattedMessage` or `OwnText`.
  if (id && defaultMessage !== undefined)
    return intl.formatMessage(ownMessage({id, defaultMessage, english}, intl.locale), values)
  return typeof children === 'function' ? '' : textOf(children, intl)
}
export function useTextOf(): (label: ReactNode) => string {
  const intl = useIntl()
  return label => textOf(label, intl)
}

/** Names of icon buttons for screen readers, and a few words that all screens share, in Chinese and English. */
const commonLabels = {
  add: ['新增', 'Add'],
  attach: ['附件', 'Attachments'],
  back: ['返回', 'Back'],
  bold: ['粗體', 'Bold'],
  bulletedList: ['項目符號清單', 'Bulleted list'],
  clear: ['清除', 'Clear'],
  close: ['關閉', 'Close'],
  conversation: ['對話', 'Conversation'],
  copy: ['複製', 'Copy'],
  delete: ['刪除', 'Delete'],
  discardRecording: ['刪除錄音', 'Delete recording'],
  earlier: ['較早的訊息', 'Earlier messages'],
  edit: ['編輯', 'Edit'],
  favourite: ['收藏', 'Favourite'],
  font: ['字體', 'Font'],
  fullScreen: ['放大圖片', 'View picture'],
  hidePassword: ['隱藏密碼', 'Hide password'],
  hideQuotePrice: ['收起報價', 'Hide quote'],
  keyboard: ['鍵盤', 'Keyboard'],
  loadAgain: ['重新載入圖片', 'Load picture again'],
  loading: ['載入中', 'Loading'],
  moreFilters: ['更多篩選', 'More filters'],
  next: ['下一個', 'Next'],
  numberedList: ['編號清單', 'Numbered list'],
  openDocument: ['開啟文件', 'Open document'],
  openVideo: ['播放影片', 'Play video'],
  pauseVoice: ['暫停語音', 'Pause voice message'],
  photo: ['照片', 'Photo'],
  picture: ['上傳圖片', 'Upload a picture'],
  play: ['播放', 'Play'],
  playVoice: ['播放語音', 'Play voice message'],
  previous: ['上一個', 'Previous'],
  read: ['已讀', 'Read'],
  record: ['按住錄音', 'Hold to record'],
  redo: ['重做', 'Redo'],
  remove: ['移除', 'Remove'],
  retry: ['重試', 'Try again'],
  rotate: ['旋轉', 'Rotate'],
  search: ['搜尋', 'Search'],
  sections: ['所有部分', 'All sections'],
  send: ['傳送', 'Send'],
  sendAgain: ['重新傳送', 'Send again'],
  sending: ['傳送中', 'Sending'],
  sent: ['已傳送', 'Sent'],
  share: ['分享', 'Share'],
  showPassword: ['顯示密碼', 'Show password'],
  strikethrough: ['刪除線', 'Strikethrough'],
  underline: ['底線', 'Underline'],
  undo: ['復原', 'Undo'],
} as const
export type CommonLabel = keyof typeof commonLabels

/** For screens that render before the translations are loaded. */
export const commonLabelIn = (locale: string, name: CommonLabel) => commonLabels[name][locale.startsWith('zh') ? 0 : 1]

export function useCommonLabel(): (name: CommonLabel) => string {
  const {locale} = useIntl()
  return name => commonLabelIn(locale, name)
}
