import {memo} from 'react'
import {ReviewSection} from '../reviews/ReviewSection'
import {IntroductionSection} from '../sections/IntroductionSection'
import {LicenseSection} from '../sections/LicenseSection'
import {PriceListSection} from '../sections/PriceListSection'
import {ScheduleSection} from '../sections/ScheduleSection'
import {ServiceMethodSection} from '../sections/ServiceMethodSection'
import {PageSections} from './PageSection'
import type {ProfileContentProps} from './ProProfileContent'

/** The sections of a home carer's profile. */
export const CareProProfileContent = memo(function CareProProfileContent(props: ProfileContentProps) {
  const {proDetail, profileType, onEnquiryPress} = props
  const {
    id,
    description,
    descriptionFormat,
    shortId,
    profileLicenses,
    supplierItems,
    reviews,
    categories,
    travelTypes,
  } = proDetail
  return (
    <PageSections
      sections={{
        description: description && (
          <IntroductionSection
            description={description}
            descriptionFormat={descriptionFormat}
            shortId={shortId}
            profileType={profileType}
          />
        ),
        profileLicenses: profileLicenses?.length && <LicenseSection licenses={profileLicenses} />,
        schedules: <ScheduleSection profileId={id} />,
        supplierItems: supplierItems?.length && (
          <PriceListSection priceItems={supplierItems} onEnquiryPress={onEnquiryPress} isHomeCare />
        ),
        reviews: reviews?.length && (
          <ReviewSection profileId={id} mpTrackParams={{vertical_name: 'Home', category_id: categories}} />
        ),
        travelTypes: travelTypes?.length && <ServiceMethodSection {...proDetail} />,
      }}
    />
  )
})
