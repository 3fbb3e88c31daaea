import {useEffect, useLayoutEffect} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {ScrollView, StyleSheet, Text} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {useCommonLabel} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {fetchSupplierNotificationConfig, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {EmailSwitch} from './components/EmailSwitch'

/** Switches for the e-mails that the pro receives. */
export function NotificationSettings({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const commonLabel = useCommonLabel()
  const status = useAppSelector(state => state.notification.supplierNotificationConfigStatus)
  const isFetching = useAppSelector(state => state.notification.isFetchingSupplierNotificationConfig)

  const title = formatMessage({id: 'consumer.settings.notifications.notifications', defaultMessage: '通知'})
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title])

  useEffect(() => clock.afterInteractions(() => dispatch(fetchSupplierNotificationConfig())), [dispatch])

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        <FormattedMessage id="supplier.settings.notifications.supplierEmail" defaultMessage="專家電郵設定" />
      </Text>
      <EmailSwitch
        field="creditRefundEmail"
        label={<FormattedMessage id="supplier.settings.notifications.creditRefund" defaultMessage="退回金幣" />}
      />
      <EmailSwitch
        field="newReqEmail"
        label={<FormattedMessage id="supplier.settings.notifications.newReq" defaultMessage="新的服務要求" />}
      />
      <EmailSwitch
        field="quoteStatusUpdateEmail"
        label={
          <FormattedMessage id="supplier.settings.notifications.quoteStatusUpdate" defaultMessage="報價狀態更新" />
        }
      />
      <EmailSwitch
        field="quoteViewedEmail"
        label={<FormattedMessage id="supplier.settings.notifications.quoteViewed" defaultMessage="報價被查看" />}
      />
      {!status && <LoadingScreen customStyle={styles.below} />}
      {status === 'failed' && (
        <Button
          color="appColor"
          size="small"
          containerStyle={styles.below}
          disabled={isFetching}
          label={commonLabel('retry')}
          onPress={() => dispatch(fetchSupplierNotificationConfig())}
        />
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {padding: 16},
  title: {...typography.Large, marginBottom: 8},
  below: {alignSelf: 'center', marginTop: 24},
})
