import {useIntl} from 'react-intl'

// Sentences of the shell itself. They must show even where the message tables could not be fetched.
const CHINESE = {
  screenFailed: '未能顯示此頁，請再試一次。',
  retry: '重試',
  comingTitle: '敬請期待',
  comingMessage: '此功能正在準備中，將於之後的版本推出。',
  back: '返回',
  home: '前往主頁',
  loading: '載入中',
  page: '網頁',
  close: '關閉',
}
const ENGLISH: typeof CHINESE = {
  screenFailed: 'This page could not be shown. Please try again.',
  retry: 'Try again',
  comingTitle: 'Coming soon',
  comingMessage: 'This feature is on its way and will arrive in a later version.',
  back: 'Back',
  home: 'Go to home',
  loading: 'Loading',
  page: 'Web page',
  close: 'Close',
}

export const isEnglish = (locale: string | undefined) => locale?.includes('en') ?? false

export const useShellTexts = () => isEnglish(useIntl().locale) ? ENGLISH : CHINESE
