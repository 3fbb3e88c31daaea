import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {useBackPress} from '@/Component/hooks'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import type {ScreenNavigation} from '@/core'
import {clock} from '@/platform/clock'
import {isPaid, typeConverter} from '../bill/billRules'
import {handleNavBack} from '../leave'
import type {PaymentParams} from '../PaymentScreenContext'
import type {Bill} from '../requests'
import {OwnText} from '../ownTexts'

/** The dialog closes before the screen does. */
const DIALOG_CLOSE_MS = 300

interface PageHeaderProps {
  navigation: ScreenNavigation
  params: PaymentParams
  billDetail?: Bill
  /** A payment for the same purchase has no known outcome yet. */
  hasBlockingPayment: boolean
}

/**
 * Asks for confirmation before an unpaid bill is left. Exceptions: the back arrow on a deal or a store's booking, a
 * rescheduled home-care booking, and a payment without a known outcome.
 */
export function PageHeader({navigation, params, billDetail, hasBlockingPayment}: PageHeaderProps) {
  const {onGoBack, isNavgoBack, isPackageDeal} = params
  const [isLeaving, setIsLeaving] = useState(false)
  const billType = typeConverter(billDetail?.type)
  const isHomeCare = billType === 'DB'
  const isRescheduled = isHomeCare && billDetail?.isRescheduleBill === true

  const goBackOrConfirm = () => {
    if (isRescheduled || !billDetail || hasBlockingPayment || isPaid(billDetail.status)) navigation.goBack()
    else setIsLeaving(true)
  }
  const goBack = () => {
    if (billType !== 'DP') {
      goBackOrConfirm()
      return
    }
    navigation.goBack()
    const booking = billDetail?.bookDetail
    const [date, time] = booking?.bookDate?.split(' ') ?? []
    if (booking) onGoBack?.({date, time, quantity: booking.headcount})
    else if (isPackageDeal) onGoBack?.({quantity: billDetail?.quantity})
  }
  const leave = () => {
    setIsLeaving(false)
    clock.after(DIALOG_CLOSE_MS, () => {
      if (isHomeCare && billDetail) handleNavBack(billType, billDetail, isNavgoBack)
      else navigation.goBack()
    })
  }

  useBackPress(goBackOrConfirm)

  return (
    <>
      <Header
        title={params.isReschedule ? titles.reschedule : params.serviceType === 'P' ? titles.product : titles.price}
        leftIconButtonType={{type: 'back', onPress: goBack}}
        rightLabelButton={isHomeCare && onGoBack ? {label: leaveLabel, onPress: () => onGoBack()} : undefined}
      />
      <DialogWrapper
        visible={isLeaving}
        header={<FormattedMessage id="paymentScreenV2.leaveConfirmHeader" defaultMessage="真的要離開？" />}
        onRequestClose={() => setIsLeaving(false)}
        actions={[
          {color: 'secondary', label: leaveLabel, onPress: leave},
          {
            label: <FormattedMessage id="paymentScreenV2.keepPayment" defaultMessage="繼續付款" />,
            onPress: () => setIsLeaving(false),
          },
        ]}
      />
    </>
  )
}

const titles = {
  reschedule: <OwnText id="paymentScreenV2.rescheduleHeader" />,
  product: <FormattedMessage id="paymentScreenV2.productDetail" defaultMessage="訂單詳情" />,
  price: <FormattedMessage id="paymentScreenV2.priceDetail" defaultMessage="收費詳情" />,
}
const leaveLabel = <FormattedMessage id="paymentScreenV2.leave" defaultMessage="離開" />
