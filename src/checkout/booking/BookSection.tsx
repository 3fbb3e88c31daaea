import {useState} from 'react'
import type {ReactElement} from 'react'
import {Text, View} from 'react-native'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {formatDate} from '@/Component/texts/format'
import {typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {InfoItem} from '../order/InfoItem'
import {isPaid} from '../bill/billRules'
import {usePaymentScreen} from '../PaymentScreenContext'
import {BookingForm} from './BookingForm'
import {ContactForm} from './ContactForm'
import {storageUnit} from './storageUnit'
import {useOwnTexts} from '../ownTexts'

interface Row {
  title: string
  value?: string | ReactElement
  onEditPress?: () => void
  testID?: string
}

/** Where, when and for whom a deal is booked. Date, quantity and contact can be changed until the pro pays. */
export function BookSection() {
  const {billDetail, params, showBlockingPayment} = usePaymentScreen()
  const {storeName, quantity, contact} = billDetail
  const booking = billDetail.bookDetail ?? {storeName, headcount: quantity}
  const locale = useDisplayLocale()
  const ownText = useOwnTexts()
  const [editor, setEditor] = useState<'DATE' | 'QUANTITY' | 'CONTACT'>()
  const [isCalendarOpen, setIsCalendarOpen] = useState(false)
  const isStorage = booking.businessType === 'mini-storage'
  const unit = isStorage ? storageUnit(booking.extraData, ownText) : ''
  const quantityTitle = isStorage
    ? 'miniStoreServiceDuration'
    : params.isPackageDeal
      ? 'quantity.package'
      : params.serviceType === 'P'
        ? 'quantity.product'
        : 'quantity.service'
  const editorTitle =
    editor === 'DATE' ? 'dateTimeFormTitle' : isStorage ? 'quantityFormMiniStorageTitle' : 'quantityFormTitle'
  const close = () => {
    setEditor(undefined)
    setIsCalendarOpen(false)
  }

  const rows: Row[] = [
    {title: ownText('paymentScreen.bookingDetail.merchant'), value: booking.storeName},
    {title: ownText('paymentScreen.bookingDetail.address'), value: booking.address},
    {
      title: ownText('paymentScreen.bookingDetail.date'),
      value: formatDate(booking.bookDate, null, locale, true, false, true, true, true),
      onEditPress: () => setEditor('DATE'),
      testID: 'store_edit_bookdate',
    },
    {
      title: ownText('paymentScreen.bookingDetail.serviceTimes.title'),
      value:
        params.isPackageDeal && params.serviceTimes
          ? ownText('paymentScreen.bookingDetail.serviceTimes.content', {times: params.serviceTimes})
          : undefined,
    },
    {
      title: ownText(`paymentScreen.bookingDetail.${quantityTitle}`),
      value: booking.headcount ? `${booking.headcount}${unit}` : undefined,
      onEditPress: booking.bookDate ? () => setEditor('QUANTITY') : undefined,
      testID: 'store_edit_quantity',
    },
    {
      title: ownText('paymentScreen.bookingDetail.contact'),
      value: contact ? <Lines texts={[contact.name, contact.phone, contact.email]} /> : undefined,
      onEditPress: () => setEditor('CONTACT'),
      testID: 'store_edit_contact',
    },
  ]
  const shown = rows.filter(({value}) => value)
  return (
    <>
      {shown.map(({value, onEditPress, ...row}, index) => (
        <InfoItem
          key={row.testID ?? index}
          {...row}
          onEditPress={isPaid(billDetail.status) || showBlockingPayment ? undefined : onEditPress}
          showDivider={index < shown.length - 1}
        >
          {value}
        </InfoItem>
      ))}
      <SheetBottom
        visible={editor === 'DATE' || editor === 'QUANTITY'}
        hideHeader={isCalendarOpen}
        label={ownText(`paymentScreen.bookingDetail.${editorTitle}`)}
        onClosedPress={close}
        onBackdropPress={close}
      >
        {(editor === 'DATE' || editor === 'QUANTITY') && (
          <BookingForm
            type={editor}
            bookDetail={booking}
            unit={unit}
            isCalendarOpen={isCalendarOpen}
            toggleCalendar={setIsCalendarOpen}
            requestClose={close}
          />
        )}
      </SheetBottom>
      <SheetBottom
        visible={editor === 'CONTACT'}
        hasTextInput
        label={ownText('paymentScreen.bookingDetail.contactFormTitle')}
        onClosedPress={close}
        onBackdropPress={close}
      >
        {contact && <ContactForm contact={contact} requestClose={close} />}
      </SheetBottom>
    </>
  )
}

const Lines = ({texts}: {texts: (string | undefined)[]}) => (
  <View>
    {texts.filter(Boolean).map(text => (
      <Text key={text} style={typography.BodyRegular}>
        {text}
      </Text>
    ))}
  </View>
)
