import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {formatDate, formatTime} from '@/Component/texts/format'
import {appColors, typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import type {OverlapRecord} from './requests'

interface BookingOverlapDialogProps {
  records: readonly OverlapRecord[]
  onReselectPress: () => void
  onConfirmPress: () => void
}

const MAX_RECORDS = 3

/** Warns of other orders at the same time. The pro may book anyway. */
export function BookingOverlapDialog({records, onReselectPress, onConfirmPress}: BookingOverlapDialogProps) {
  const locale = useDisplayLocale()
  const pattern = locale.includes('en') ? 'dd MMM, EEE' : 'MMMdo EEEE'
  return (
    <DialogWrapper
      visible={records.length > 0}
      header={<FormattedMessage id="commonViewV2.dialog.bookingOverlapDialog.header" defaultMessage="服務時間重疊" />}
      message={
        <FormattedMessage
          id="commonViewV2.dialog.bookingOverlapDialog.message"
          defaultMessage="你所選的預約時間與下列現有訂單的服務時間有所重疊，敬請留意。"
        />
      }
      actions={[
        {
          color: 'secondary',
          label: <FormattedMessage id="commonViewV2.dialog.reSelect" defaultMessage="重新選擇" />,
          onPress: onReselectPress,
        },
        {
          label: <FormattedMessage id="commonViewV2.dialog.understand" defaultMessage="明白" />,
          onPress: onConfirmPress,
        },
      ]}
    >
      {records.slice(0, MAX_RECORDS).map(({serviceName, startDate, endDate}, index) => (
        <View key={index} style={styles.record}>
          <Text style={typography.BodyBold}>{serviceName}</Text>
          <Text style={typography.SmallLight}>
            {formatDate(startDate, pattern, locale, false, false, true)} {formatTime(startDate, true)} -{' '}
            {formatTime(endDate, true)}
          </Text>
        </View>
      ))}
    </DialogWrapper>
  )
}

const styles = StyleSheet.create({
  record: {marginTop: 12, padding: 12, borderRadius: 12, backgroundColor: appColors[5]},
})
