import {useIntl} from 'react-intl'

/** The message tables have no texts for these. */
const CHINESE = {
  noPhoto: '未能讀取照片，請重新選擇。',
  unreadable: '未能讀取檔案，請重新選擇。',
  tooLarge: (megabytes: number) => `檔案太大，請選擇不超過 ${megabytes} MB 的檔案。`,
}
const ENGLISH: typeof CHINESE = {
  noPhoto: 'Fail to select image',
  unreadable: 'This file could not be read. Please choose it again.',
  tooLarge: megabytes => `This file is too large. Please choose one of up to ${megabytes} MB.`,
}

export const useIdentityTexts = () => (useIntl().locale.startsWith('zh') ? CHINESE : ENGLISH)
