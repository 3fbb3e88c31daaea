import {SectionDivider} from '../components/SectionWrapper'
import {BookSection} from '../booking/BookSection'
import {usePaymentScreen} from '../PaymentScreenContext'
import {DBSection} from './DBSection'
import {InfoWrapper} from './InfoWrapper'
import {RescheduleInfo} from './RescheduleInfo'

/** Says what is being paid for. */
export function InfoSection() {
  const {billDetail, billType} = usePaymentScreen()
  if (!['BC', 'DP', 'DB'].includes(billType)) return null
  return (
    <>
      {billDetail.isRescheduleBill ? (
        <RescheduleInfo />
      ) : (
        <InfoWrapper>{billType === 'DB' ? <DBSection /> : billType === 'DP' ? <BookSection /> : null}</InfoWrapper>
      )}
      <SectionDivider />
    </>
  )
}
