import {useState} from 'react'
import type {ReactElement} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {Text, View} from 'react-native'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {formatDate} from '@/Component/texts/format'
import {typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {InfoItem} from '../order/InfoItem'
import {usePaymentScreen} from '../PaymentScreenContext'
import {BookingForm} from './BookingForm'
import {ContactForm} from './ContactForm'
import {storageUnit} from './storageUnit'

interface Row {
  title: ReactElement
  value?: string | ReactElement
  onEditPress?: () => void
  testID?: string
}

/** Where, when and for whom a deal is booked. All but the place can still be changed. */
export function BookSection() {
  const {billDetail, params} = usePaymentScreen()
  const {storeName, quantity, contact} = billDetail
  const booking = billDetail.bookDetail ?? {storeName, headcount: quantity}
  const locale = useDisplayLocale()
  const intl = useIntl()
  const [editor, setEditor] = useState<'DATE' | 'QUANTITY' | 'CONTACT'>()
  const [isCalendarOpen, setIsCalendarOpen] = useState(false)
  const isStorage = booking.businessType === 'mini-storage'
  const unit = isStorage ? storageUnit(booking.extraData, intl) : ''
  const close = () => {
    setEditor(undefined)
    setIsCalendarOpen(false)
  }

  const rows: Row[] = [
    {title: titles.merchant, value: booking.storeName},
    {title: titles.address, value: booking.address},
    {
      title: titles.date,
      value: formatDate(booking.bookDate, null, locale, true, false, true, true, true),
      onEditPress: () => setEditor('DATE'),
      testID: 'store_edit_bookdate',
    },
    {title: titles.package, value: params.isPackageDeal && params.serviceTimes ? timesText(params.serviceTimes) : undefined},
    {
      title: isStorage ? titles.storage : params.isPackageDeal ? titles.packages : params.serviceType === 'P' ? titles.quantity : titles.people,
      value: booking.headcount ? `${booking.headcount}${unit}` : undefined,
      onEditPress: booking.bookDate ? () => setEditor('QUANTITY') : undefined,
      testID: 'store_edit_quantity',
    },
    {
      title: titles.contact,
      value: contact ? <Lines texts={[contact.name, contact.phone, contact.email]} /> : undefined,
      onEditPress: () => setEditor('CONTACT'),
      testID: 'store_edit_contact',
    },
  ]
  const shown = rows.filter(({value}) => value)
  return (
    <>
      {shown.map(({value, ...row}, at) => (
        <InfoItem key={row.testID ?? at} {...row} showDivider={at < shown.length - 1}>{value}</InfoItem>
      ))}
      <SheetBottom
        visible={editor === 'DATE' || editor === 'QUANTITY'}
        hideHeader={isCalendarOpen}
        label={editor === 'DATE' ? titles.editDate : isStorage ? titles.editStorage : titles.editPeople}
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
      <SheetBottom visible={editor === 'CONTACT'} hasTextInput label={titles.editContact} onClosedPress={close} onBackdropPress={close}>
        {contact && <ContactForm contact={contact} requestClose={close} />}
      </SheetBottom>
    </>
  )
}

const Lines = ({texts}: {texts: (string | undefined)[]}) => (
  <View>{texts.filter(Boolean).map(text => <Text key={text} style={typography.BodyRegular}>{text}</Text>)}</View>
)

const timesText = (times: number) => (
  <Text style={typography.BodyRegular}>
    <FormattedMessage id="paymentScreen.bookingDetail.serviceTimes.content" defaultMessage="{times}次" values={{times}} />
  </Text>
)

const titles = {
  merchant: <FormattedMessage id="paymentScreen.bookingDetail.merchant" defaultMessage="商戶" />,
  address: <FormattedMessage id="paymentScreen.bookingDetail.address" defaultMessage="地址" />,
  date: <FormattedMessage id="paymentScreen.bookingDetail.date" defaultMessage="日期" />,
  package: <FormattedMessage id="paymentScreen.bookingDetail.serviceTimes.title" defaultMessage="套票類型" />,
  storage: <FormattedMessage id="paymentScreen.bookingDetail.miniStoreServiceDuration" defaultMessage="預計儲存時長" />,
  packages: <FormattedMessage id="paymentScreen.bookingDetail.quantity.package" defaultMessage="套票數量" />,
  quantity: <FormattedMessage id="paymentScreen.bookingDetail.quantity.product" defaultMessage="數量" />,
  people: <FormattedMessage id="paymentScreen.bookingDetail.quantity.service" defaultMessage="人數" />,
  contact: <FormattedMessage id="paymentScreen.bookingDetail.contact" defaultMessage="聯絡人" />,
  editDate: <FormattedMessage id="paymentScreen.bookingDetail.dateTimeFormTitle" defaultMessage="更改服務日期及時間" />,
  editStorage: <FormattedMessage id="paymentScreen.bookingDetail.quantityFormMiniStorageTitle" defaultMessage="更改預計儲存時長" />,
  editPeople: <FormattedMessage id="paymentScreen.bookingDetail.quantityFormTitle" defaultMessage="更改人數" />,
  editContact: <FormattedMessage id="paymentScreen.bookingDetail.contactFormTitle" defaultMessage="聯絡資料" />,
}
