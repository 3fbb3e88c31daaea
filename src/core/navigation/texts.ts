import {useIntl} from 'react-intl'

// The shell's own texts. They are not in the message tables because they must show even if those could not be loaded.
const CHINESE = {
  screenFailed: '未能顯示此頁，請再試一次。',
  retry: '重試',
  back: '返回',
  loading: '載入中',
  page: '網頁',
  close: '關閉',
}
const ENGLISH: typeof CHINESE = {
  screenFailed: 'This page could not be shown. Please try again.',
  retry: 'Try again',
  back: 'Back',
  loading: 'Loading',
  page: 'Web page',
  close: 'Close',
}

export const isEnglish = (locale: string | undefined) => locale?.includes('en') ?? false

export const useShellTexts = () => (isEnglish(useIntl().locale) ? ENGLISH : CHINESE)
