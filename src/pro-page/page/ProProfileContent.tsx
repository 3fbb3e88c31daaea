import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {SupplierItem, SupplierProfile} from '@/profile'
import type {ProfileType} from '../requests'
import {openReviewList} from '../reviews/openReviewList'
import {ReviewSectionV2} from '../reviews/ReviewSectionV2'
import {FAQSection} from '../sections/FAQSection'
import {IntroductionSection} from '../sections/IntroductionSection'
import {PriceListSection} from '../sections/PriceListSection'
import {PromotionPlanSection} from '../sections/PromotionPlanSection'
import {hasQualifications, QualificationSection} from '../sections/QualificationSection'
import {SectionHeader} from '../sections/SectionHeader'
import {ServiceDetailSection} from '../sections/ServiceDetailSection'
import {ServiceMethodSection} from '../sections/ServiceMethodSection'
import {SocialMediaSection} from '../sections/SocialMediaSection'
import {hasOpenSlot, TimeTable} from '../sections/TimeTable'
import {dedivevEvuDetailMessages} from '../texts'
import {PageSections} from './PageSection'
import {hasServiceMethods} from './tabs'

export interface ProfileContentProps {
  proDetail: SupplierProfile
  profileType: ProfileType
  onEnquiryPress?: (item: SupplierItem) => void
}

/** The sections of a regular profile. Those without content are left out. */
export const ProProfileContent = memo(function ProProfileContent(props: ProfileContentProps & {isPreview?: boolean}) {
  const {proDetail, profileType, onEnquiryPress, isPreview} = props
  const {id, description, medals, serviceDetail, promotionPlan, supplierItems, reviews, openTimes, qas} = proDetail
  const {fbUrl, linkedinUrl, instagramUrl, website} = proDetail
  return (
    <PageSections
      sections={{
        description: (description || medals?.length) && (
          <IntroductionSection {...proDetail} profileType={profileType} />
        ),
        serviceDetail: serviceDetail?.length && <ServiceDetailSection serviceDetail={serviceDetail} />,
        promotionPlan: promotionPlan?.length && (
          <PromotionPlanSection promotionPlan={promotionPlan} isPreview={isPreview} />
        ),
        supplierItems: supplierItems?.length && (
          <PriceListSection priceItems={supplierItems} onEnquiryPress={onEnquiryPress} />
        ),
        reviews: reviews?.length && (
          <View style={styles.reviews}>
            <ReviewSectionV2
              profileId={id}
              rateType="ppl"
              headerComponent={
                <View style={styles.reviewHeader}>
                  <SectionHeader title={<FormattedMessage {...dedivevEvuDetailMessages.reviewNav} />} />
                </View>
              }
              customRateSectionContainer={styles.rate}
              mpTrackParams={{
                vertical_name: profileType === 'T' ? 'Lesson' : 'Lead',
                category_id: proDetail.categories,
              }}
              onViewMoreClick={() => openReviewList({type: 'ppl', profileId: id})}
            />
          </View>
        ),
        socialMedia: (fbUrl || linkedinUrl || instagramUrl || website) && <SocialMediaSection {...proDetail} />,
        travelTypes: hasServiceMethods(proDetail) && <ServiceMethodSection {...proDetail} />,
        workExperiences: hasQualifications(proDetail) && <QualificationSection {...proDetail} />,
        openTimes: hasOpenSlot(openTimes) && <TimeTable openTimes={openTimes} />,
        qas: qas?.length && <FAQSection faqList={qas} />,
      }}
    />
  )
})

const styles = StyleSheet.create({
  reviews: {paddingVertical: 16},
  reviewHeader: {paddingHorizontal: 16},
  rate: {paddingTop: 0},
})
