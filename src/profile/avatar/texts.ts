import {useIntl} from 'react-intl'

const cropFailed = ['未能裁剪照片，請再試一次。', 'Crop Failed'] as const

/** What the message tables lack. */
export const useCropFailedText = () => cropFailed[useIntl().locale.startsWith('zh') ? 0 : 1]
