import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {IconButton} from '@/Component/buttons/IconButton'
import {Touchable} from '@/Component/buttons/Touchable'
import {CalendarPicker} from '@/Component/calendar/CalendarPicker'
import {differenceInCalendarDays} from '@/Component/texts/dateUtils'
import {FilterSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {useAppDispatch, useAppSelector} from '@/core'
import {FadeIn} from '../../components/FadeIn'
import {getDealTransactionFilter} from '../actions'
import type {OrderListFilter} from '../requests'
import {selectStatusOptions} from '../selectors'
import {NO_PERIOD, periodOfDay, today} from './period'
import {StatusPage} from './StatusPage'
import {TimePage} from './TimePage'

interface StatusFilterProps {
  filterValues: OrderListFilter
  onSelect: (changes: Partial<OrderListFilter>) => void
  isFetching: boolean
  /** Undefined after a failure, which the list below reports. */
  totalCount?: number
}

type Page = 'main' | 'time' | 'calendar'

/** No order is older, so the calendar begins here. */
const FIRST_DAY = '2019-01-01'

/** Filters the orders by status and period. Choices apply at once; the button only goes back or closes the sheet. */
export function StatusFilter({filterValues, onSelect, isFetching, totalCount}: StatusFilterProps) {
  const {formatMessage} = useIntl()
  const [isOpen, setIsOpen] = useState(false)
  const [page, setPage] = useState<Page>('main')
  // Pages fade in when the pro moves between them, but not the first one as the sheet opens.
  const [hasMoved, setHasMoved] = useState(false)
  const [lastDay] = useState(today)
  const dispatch = useAppDispatch()
  const hasOptions = !!useAppSelector(selectStatusOptions)?.length
  const {status, startBuyDate, endBuyDate} = filterValues
  const isActive = !!(status || startBuyDate || endBuyDate)

  const open = () => {
    setIsOpen(true)
    setPage('main')
    setHasMoved(false)
    // The options are fetched together with the list, and may have failed to load.
    if (!hasOptions) dispatch(getDealTransactionFilter())
  }
  const turnTo = (next: Page) => {
    setPage(next)
    setHasMoved(true)
  }
  const close = () => setIsOpen(false)
  const stepBack = {main: close, time: () => turnTo('main'), calendar: () => turnTo('time')}[page]
  const isMain = page === 'main'

  const content = {
    main: (
      <StatusPage filter={filterValues} onSelect={onSelect} isFetching={isFetching} openTime={() => turnTo('time')} />
    ),
    time: (
      <TimePage
        filter={filterValues}
        onSelect={onSelect}
        isFetching={isFetching}
        openCalendar={() => turnTo('calendar')}
      />
    ),
    calendar: (
      <CalendarPicker
        noModal
        hideFooterSection
        minDate={FIRST_DAY}
        maxDate={lastDay}
        allowedPassScrollRange={Math.ceil(differenceInCalendarDays(lastDay, FIRST_DAY) / 30)}
        futureScrollRange={0}
        currentDate={startBuyDate === endBuyDate ? startBuyDate : undefined}
        onPickerClose={stepBack}
        onDateChange={day => onSelect(periodOfDay(day))}
      />
    ),
  }[page]

  return (
    <>
      <IconButton
        color="white"
        iconColor="black"
        size={46}
        icon={filterIcon}
        selected={isActive}
        aria-label={formatMessage(filterMessage)}
        onPress={open}
      />
      <SheetBottom
        visible={isOpen}
        hideHeader={page === 'calendar'}
        showBackButton={!isMain}
        flexNum={headerShares}
        label={
          isMain ? (
            <FormattedMessage {...filterMessage} />
          ) : (
            <FormattedMessage id="orderList.selectTime" defaultMessage="選擇時段" />
          )
        }
        headerRightComponent={
          isMain && (
            <Touchable disabled={!isActive} hitSlop={12} onPress={() => onSelect({status: undefined, ...NO_PERIOD})}>
              <Text numberOfLines={1} style={[styles.clear, !isActive && styles.inert]}>
                <FormattedMessage id="orderList.clearAll" defaultMessage="清除全部" />
              </Text>
            </Touchable>
          )
        }
        onClosedPress={stepBack}
        onBackdropPress={close}
      >
        {hasMoved ? <FadeIn key={page}>{content}</FadeIn> : content}
        <View style={styles.footer}>
          <Button
            color="appColor"
            disabled={isFetching || (isMain && totalCount === 0)}
            loading={isFetching}
            label={
              isMain && totalCount !== undefined ? (
                <FormattedMessage
                  id="orderList.apply"
                  defaultMessage="套用 (顯示{resultCount}個結果)"
                  values={{resultCount: totalCount}}
                />
              ) : (
                <FormattedMessage id="orderList.confirm" defaultMessage="確定" />
              )
            }
            onPress={stepBack}
          />
        </View>
      </SheetBottom>
    </>
  )
}

const filterMessage = {id: 'orderList.filter', defaultMessage: '篩選'}
const filterIcon = <FilterSVGIcon />
const headerShares = {left: 2, center: 3, right: 2}

const styles = StyleSheet.create({
  clear: {...typography.Small, color: colorTokens.vakoGreen10},
  inert: {color: colorTokens.grey20},
  footer: {paddingHorizontal: 16, paddingTop: 16, paddingBottom: dimensions.screenSafeAreaBottom},
})
