import {memo} from 'react'
import {ReviewSection} from '../reviews/ReviewSection'
import {IntroductionSection} from '../sections/IntroductionSection'
import {LicenseSection} from '../sections/LicenseSection'
import {PriceListSection} from '../sections/PriceListSection'
import {ScheduleSection} from '../sections/ScheduleSection'
import {ServiceMethodSection} from '../sections/ServiceMethodSection'
import {PageSections} from './PageSection'
import type {ProfileContentProps} from './ProProfileContent'

interface CareProProfileContentProps extends ProfileContentProps {
  /** "yyyy-MM-dd" */
  availableDays: string[]
}

/** What a home carer's profile says. */
export const CareProProfileContent = memo(function CareProProfileContent(props: CareProProfileContentProps) {
  const {proDetail, availableDays, profileType, onEnquiryPress} = props
  const {id, description, descriptionFormat, shortId, profileLicenses, supplierItems, reviews, categories, travelTypes} = proDetail
  return (
    <PageSections
      sections={{
        description: description && <IntroductionSection {...{description, descriptionFormat, shortId, profileType}} />,
        profileLicenses: profileLicenses?.length && <LicenseSection licenses={profileLicenses} />,
        schedules: <ScheduleSection availableDays={availableDays} />,
        supplierItems: supplierItems?.length && <PriceListSection priceItems={supplierItems} onEnquiryPress={onEnquiryPress} isHomeCare />,
        reviews: reviews?.length && <ReviewSection profileId={id} mpTrackParams={{vertical_name: 'Home', category_id: categories}} />,
        travelTypes: travelTypes?.length && <ServiceMethodSection {...proDetail} />,
      }}
    />
  )
})
