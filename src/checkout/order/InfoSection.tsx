import {Band} from '../components/SectionWrapper'
import {usePaymentScreen} from '../PaymentScreenContext'
import {InfoWrapper} from './InfoWrapper'

/** Says what is being paid for. */
export function InfoSection() {
  const {billType} = usePaymentScreen()
  if (!['BC', 'DP', 'DB'].includes(billType)) return null
  return (
    <>
      <InfoWrapper />
      <Band />
    </>
  )
}
