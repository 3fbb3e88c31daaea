import {useIntl} from 'react-intl'
import {ownMessage} from '@/Component/texts/OwnText'

/** Headings of the page's sections; the same texts name their tabs. */
export const dedivevEvuDetailMessages = {
  aboutSupplier: {id: 'dedivevEvuDetail.introductionSection.aboutSupplier', defaultMessage: '簡介'},
  licenseHeading: {id: 'dedivevEvuDetail.licenseSection.licenseHeading', defaultMessage: '資格認證'},
  priceItemHeading: {id: 'dedivevEvuDetail.priceListSection.priceItemHeading', defaultMessage: '服務收費'},
  promotionPlan: {id: 'dedivevEvuDetail.promotionPlanSection.title', defaultMessage: '優惠方案'},
  qna: {id: 'tutorProfile.qna', defaultMessage: '常見問題'},
  qualification: {id: 'tutorProfile.qualification', defaultMessage: '履歷'},
  reviewNav: {id: 'dedivevEvuDetail.reviewNav', defaultMessage: '評價'},
  serviceDetail: {id: 'dedivevEvuDetail.serviceDetailSection.title', defaultMessage: '服務明細'},
  serviceSchedule: {id: 'dedivevEvuDetail.scheduleSection.serviceSchedule', defaultMessage: '服務排期'},
  serviceType: {id: 'dedivevEvuDetail.serviceMethodSection.serviceType', defaultMessage: '服務地區'},
  socialMedia: {id: 'dedivevEvuDetail.socialMediaSection.title', defaultMessage: '社交媒體'},
  timetableHeader: {id: 'tutorProfile.timetableHeader', defaultMessage: '可授課時間'},
}

/** Texts that `src/intl/messages/` lacks, in Chinese and English. */
const ownTexts = {
  'common.copyButton.copied': ['已複製', 'Copied'],
  'proGalleryScreen.title': ['相集', 'Gallery'],
  'proGalleryScreen.all': ['全部', 'All'],
  'proGalleryScreen.homeCareMediaType.referenceLetter': ['推薦信', 'References'],
  'proGalleryScreen.homeCareMediaType.postpartumDiet': ['陪月餐', 'Postpartum meals'],
  'proGalleryScreen.homeCareMediaType.photosWithBaby': ['服務點滴', 'Moments at work'],
} as const

export type OwnTextId = keyof typeof ownTexts

export function useOwnTexts(): (id: OwnTextId) => string {
  const intl = useIntl()
  return id => {
    const [defaultMessage, english] = ownTexts[id]
    return intl.formatMessage(ownMessage({id, defaultMessage, english}, intl.locale))
  }
}
