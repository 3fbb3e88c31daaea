import {requireSession, itemOf, localTime, ok, refuse, localized, paramOf} from '../kit'
import type {UserCall} from '../kit'
import type {Bill} from '../seeds/bills'
import {localize, bilingual} from '../bilingual'

const TIMES = ['10:00', '11:00', '12:00', '14:00', '15:00', '16:00', '17:00', '18:00']
const DAYS = 45
const CAPACITY = 6

const dayIn = (days: number) => localTime(days * 24 * 60).slice(0, 10)

/** Closed every seventh day; the first slot of each day is taken. */
const days = () =>
  Array.from({length: DAYS}, (_, index) => ({
    day: dayIn(index + 1),
    available: index % 7 !== 6,
    times: TIMES.map((startTime, slot) => ({startTime, available: slot > 0})),
  }))

const ownBill = ({world, user}: UserCall, matches: (bill: Bill) => boolean) =>
  Object.values(world.data.bills.bills).find(bill => bill.ownerId === user.userId && matches(bill))

/** Changing a booking before it is paid, and the details of a deal. */
export const bookingsRoutes = requireSession({
  'GET /api/store/:storeId/book/schedules': call => {
    const [from, to] = [paramOf(call, 'startDate'), paramOf(call, 'endDate')]
    return ok({days: days().filter(({day}) => day >= from && day < to), maxServiceCapacity: CAPACITY})
  },

  'GET /api/schedule/overlap': call =>
    ok(
      localize(itemOf(call.world.data.bills.appointments, paramOf(call, 'startDate').slice(0, 10)) ?? [], call.locale),
    ),

  'POST /api/deal/book': call => {
    const dealId = paramOf(call, 'dealId')
    const before = ownBill(call, bill => bill.dealId === dealId && bill.bookDetail !== undefined)
    const quantity = Number(call.body.quantity)
    if (!before?.bookDetail) return refuse('00404', localized(call, '找不到此優惠。', 'This deal no longer exists.'))
    if (!(quantity >= 1 && quantity <= CAPACITY))
      return refuse('00140', localized(call, '此時段名額不足。', 'There is not enough room at this time.'))
    const billId = `B${200 + call.world.nextId('booking')}`
    const perHead = (before.totalPrice ?? before.price) / before.bookDetail.headcount
    const price = Math.round(perHead * quantity)
    call.world.data.bills.bills[billId] = {
      ...before,
      billId,
      status: 'OPEN',
      attempt: undefined,
      quantity,
      price: before.deposit ? Math.round(price / 5) : price,
      totalPrice: price,
      details: before.details.map(line => ({...line, amount: price})),
      bookDetail: {...before.bookDetail, headcount: quantity, bookDate: paramOf(call, 'bookDate')},
    }
    return ok({billId})
  },

  'POST /api/bill/:billId/checkoutinfo': call => {
    const bill = ownBill(call, ({billId}) => billId === call.params.billId)
    if (!bill) return refuse('00404', localized(call, '找不到此帳單。', 'This bill no longer exists.'))
    const phone = [paramOf(call, 'countryCode'), paramOf(call, 'phone')].filter(Boolean).join(' ')
    bill.contact = {name: paramOf(call, 'name'), phone, email: paramOf(call, 'email')}
    return ok(localize(bill, call.locale))
  },

  'GET /api/deal/:dealId': call =>
    ok(
      localize(
        {
          details: [
            {
              name: bilingual('使用方法', 'How to use it'),
              value: bilingual(
                '1. 付款後取得兌換碼\n2. 到店出示兌換碼\n請於有效期內使用',
                '1. Get your codes after paying\n2. Show one at the store\nUse them before they expire',
              ),
            },
            {
              name: bilingual('預約', 'Booking'),
              value: bilingual('請最少提前一天預約。', 'Please book at least a day ahead.'),
            },
          ],
        },
        call.locale,
      ),
    ),
})
