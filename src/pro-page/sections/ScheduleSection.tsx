import {useMemo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {CalendarPicker} from '@/Component/calendar/CalendarPicker'
import {addMonth, getDateListInMonth} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {clock} from '@/platform/clock'
import type {ProfileId} from '@/profile'
import {useAvailableDays} from '../queries'
import {dedivevEvuDetailMessages} from '../texts'
import {SectionHeader} from './SectionHeader'

/** From today to the end of the month a year from now. */
function bookableDays(now: Date): string[] {
  const today = formatDate(now, 'yyyy-MM-dd')
  return Array.from({length: 13}, (_, months) => getDateListInMonth(addMonth(today, months), today)).flat()
}

const readOnly = () => {}

/** When a home carer is free. */
export function ScheduleSection({profileId}: {profileId: ProfileId}) {
  const {data, dataUpdatedAt, error, isLoading, refetch} = useAvailableDays(profileId)
  const freeDays = useMemo(() => (data.days ?? []).filter(({available}) => available).map(({day}) => day), [data])
  const [enableDates] = useState(() => bookableDays(new Date(clock.now())))
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <SectionHeader title={<FormattedMessage {...dedivevEvuDetailMessages.serviceSchedule} />} />
        <View style={styles.legend}>
          <View style={styles.free} />
          <Text style={typography.SmallLight}>
            <FormattedMessage id="dedivevEvuDetail.scheduleSection.availableSelectDay" defaultMessage="可供選擇日子" />
          </Text>
        </View>
      </View>
      {isLoading && <EllipsisLoading position="inlineCenter" />}
      {!isLoading && !dataUpdatedAt && <TryAgain isBelowRows error={error} onPress={() => void refetch()} />}
      {dataUpdatedAt > 0 && (
        <CalendarPicker
          noModal
          noCloseButton
          enableDates={enableDates}
          selectedDays={freeDays}
          onDateChange={readOnly}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: {paddingTop: 16},
  header: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', paddingHorizontal: 16},
  legend: {flexDirection: 'row', alignItems: 'center', columnGap: 8, height: 22},
  free: {width: 16, height: 16, borderRadius: 8, backgroundColor: colorTokens.vakoGreen},
})
