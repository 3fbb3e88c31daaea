import {useIntl} from 'react-intl'

const cropFailed = ['未能裁剪照片，請再試一次。', 'Crop Failed'] as const

/** The message tables have no text for this. */
export const useCropFailedText = () => cropFailed[useIntl().locale.startsWith('zh') ? 0 : 1]
