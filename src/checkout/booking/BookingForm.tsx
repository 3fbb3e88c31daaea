import {useState} from 'react'
import {Form} from 'react-final-form'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {CalendarPicker} from '@/Component/calendar/CalendarPicker'
import {noSubscription, useFormField} from '@/Component/fields/formFields'
import {ErrorModal} from '@/Component/layers/ErrorModal'
import {useCloseOnBack} from '@/Component/layers/ModalLayer'
import {dimensions, HEIGHT, typography} from '@/Component/tokens'
import type {BookDetail} from '../order/types'
import {usePaymentScreen} from '../PaymentScreenContext'
import {BookingOverlapDialog} from './BookingOverlapDialog'
import {DateSelection} from './DateSelection'
import {FormTimeSelection} from './FormTimeSelection'
import {QuantityInput} from './QuantityInput'
import {useBooking, useSchedule} from './useBooking'
import {OwnText, useOwnTexts} from '../ownTexts'

interface BookingValues {
  bookingQuantity: number
  time?: string
}

interface BookingFormProps {
  type: 'DATE' | 'QUANTITY'
  bookDetail: BookDetail
  /** The unit of a storage booking's duration. */
  unit?: string
  isCalendarOpen: boolean
  toggleCalendar: (isOpen: boolean) => void
  requestClose: () => void
}

/** Changes the date or the quantity of a booking, which creates a new bill. */
export function BookingForm({type, bookDetail, unit, isCalendarOpen, toggleCalendar, requestClose}: BookingFormProps) {
  const {
    billDetail: {dealId},
    setShowDetail,
    changeBill,
  } = usePaymentScreen()
  const {headcount = 1, bookDate = ''} = bookDetail
  const [bookedDay = '', bookedTime] = bookDate.split(' ')
  const [date, setDate] = useState(bookedDay)
  const schedule = useSchedule(bookDetail, dealId)
  const booking = useBooking(bookDetail, dealId, billId => {
    setShowDetail(true)
    requestClose()
    changeBill(billId)
  })
  useCloseOnBack(isCalendarOpen, () => toggleCalendar(false))
  const enableDates = schedule.days.filter(({available}) => available).map(({day}) => day)
  const slots = schedule.days.find(({day}) => day === date)?.times ?? []
  const submit = ({bookingQuantity, time}: BookingValues) =>
    booking.book(
      type === 'DATE' && time
        ? {quantity: headcount, bookDate: `${date} ${time}`}
        : {quantity: bookingQuantity, bookDate},
    )

  return (
    <Form<BookingValues>
      initialValues={{bookingQuantity: headcount, time: bookedTime}}
      onSubmit={submit}
      subscription={noSubscription}
    >
      {({handleSubmit, form}) => {
        const choose = (day: string) => {
          setDate(day)
          if (day !== date) form.change('time', undefined)
        }
        if (isCalendarOpen) {
          return (
            <View style={styles.calendar}>
              <CalendarPicker
                noModal
                hideFooterSection
                enableDates={enableDates}
                currentDate={date}
                onPickerClose={() => toggleCalendar(false)}
                onDateChange={day => {
                  choose(day)
                  toggleCalendar(false)
                }}
              />
            </View>
          )
        }
        return (
          <View style={type === 'DATE' ? styles.dates : styles.quantity}>
            {type === 'QUANTITY' ? (
              <QuantityField maxNum={schedule.capacity ?? headcount} unit={unit} />
            ) : enableDates.length > 0 ? (
              <>
                <Text style={styles.label}>{texts.date}</Text>
                <DateSelection
                  enableDates={enableDates}
                  selectedDate={date}
                  onSelected={choose}
                  openCalendar={() => toggleCalendar(true)}
                />
                <Text style={styles.label}>{texts.time}</Text>
                <FormTimeSelection slots={slots} selectedDate={date} />
              </>
            ) : (
              <View style={styles.space} />
            )}
            <Button
              color="appColor"
              label={texts.confirm}
              loading={schedule.isLoading || booking.isBusy}
              disabled={schedule.isLoading || booking.isBusy || (type === 'DATE' && enableDates.length === 0)}
              onPress={() => void handleSubmit()}
              containerStyle={styles.button}
              testID="edit_submit"
            />
            <BookingOverlapDialog
              records={booking.overlaps}
              onReselectPress={booking.reselect}
              onConfirmPress={booking.bookAnyway}
            />
            <ErrorModal {...booking.errorBox} />
          </View>
        )
      }}
    </Form>
  )
}

function QuantityField({maxNum, unit}: {maxNum: number; unit?: string}) {
  const {input} = useFormField<number>('bookingQuantity')
  const ownText = useOwnTexts()
  return (
    <QuantityInput
      value={Number(input.value) || 1}
      onChange={input.onChange}
      maxNum={maxNum}
      unit={unit || ownText('paymentScreen.bookingDetail.quantityUnit')}
      labels={{less: ownText('fewer'), more: ownText('more')}}
      testID="bookingQuantity"
    />
  )
}

const texts = {
  date: <OwnText id="store.storeDetail.bookingSection.bookingCard.bookingForm.date" />,
  time: <OwnText id="store.storeDetail.bookingSection.bookingCard.bookingForm.time" />,
  confirm: <OwnText id="paymentScreen.bookingDetail.confirm" />,
}

const styles = StyleSheet.create({
  calendar: {minHeight: 350, paddingBottom: dimensions.screenSafeAreaBottom},
  dates: {height: HEIGHT - 160 - dimensions.statusBarHeight, rowGap: 12, paddingTop: 24},
  quantity: {paddingTop: 24, rowGap: 24},
  space: {flex: 1},
  label: {...typography.BodyBold, marginHorizontal: 16},
  button: {marginHorizontal: 16, marginBottom: dimensions.screenSafeAreaBottom},
})
