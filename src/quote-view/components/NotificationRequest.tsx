import {useEffect, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {EmptyNotificationsPicture} from '@/Component/pictures/pictures'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {getDiffInDaysFromNow} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {isAndroid, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {links} from '@/platform/links'
import {permissions} from '@/platform/permissions'
import {storage} from '@/platform/storage'

/** Storage key of the day on which the pro last pressed "later". */
const POSTPONED_ON_KEY = 'lastNotificationRequestDate'
const PAUSE_DAYS = 3

/** Asks the pro to allow blocked notifications, which announce customers' replies. "Later" hides it for three days. */
export function NotificationRequest() {
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    let hasUnmounted = false
    void needsReminder().then(isNeeded => {
      if (isNeeded && !hasUnmounted) setIsShown(true)
    })
    return () => {
      hasUnmounted = true
    }
  }, [])

  const openSettings = () => {
    setIsShown(false)
    void links.openSettings()
  }
  const remindLater = () => {
    setIsShown(false)
    // If this fails, the pro is only asked again sooner.
    void storage.set(POSTPONED_ON_KEY, formatDate(new Date(clock.now()), 'yyyy-MM-dd')).catch(() => {})
  }
  return (
    <ConfirmBoxModal isVisible={isShown} hideButtons isLongContent>
      <View style={styles.content}>
        <EmptyNotificationsPicture width={80} height={80} />
        <Text role="heading" style={styles.title}>
          <FormattedMessage id="notificationRequest.title" defaultMessage="想即時接收客戶的回覆？" />
        </Text>
        <Text style={styles.text}>
          <FormattedMessage id="notificationRequest.description" defaultMessage="馬上開啟手機的通知功能。" />
        </Text>
        <Text style={styles.text}>{isAndroid ? androidSteps : iosSteps}</Text>
        <View style={styles.buttons}>
          <Button
            color="appColor"
            onPress={openSettings}
            label={<FormattedMessage id="notificationRequest.toSetting" defaultMessage="前往設定" />}
          />
          <RippleButton
            text
            onPress={remindLater}
            label={<FormattedMessage id="notificationRequest.remindLater" defaultMessage="稍後再提醒" />}
          />
        </View>
      </View>
    </ConfirmBoxModal>
  )
}

/**
 * Whether notifications are blocked, and "later" was not pressed within the last three days. If the pro has never been
 * asked for the permission, the phone's own prompt opens now.
 */
async function needsReminder(): Promise<boolean> {
  const answer = await permissions.check('notifications')
  if (answer === 'denied') await permissions.request('notifications')
  if (answer !== 'blocked') return false
  const postponedOn = await storage.get(POSTPONED_ON_KEY).catch(() => null)
  // The difference is negative for a day in the past.
  return !postponedOn || (getDiffInDaysFromNow(postponedOn) ?? 0) <= -PAUSE_DAYS
}

const androidSteps = (
  <FormattedMessage id="notificationRequest.androidStep" defaultMessage="[ 應用程式 > Vako Pro > 通知 > 開 ]" />
)
const iosSteps = (
  <FormattedMessage id="notificationRequest.iosStep" defaultMessage="[ 設定 > 通知 > Vako Pro > 允許 ]" />
)

const styles = StyleSheet.create({
  content: {alignItems: 'center', rowGap: 12},
  title: {...typography.Large, textAlign: 'center'},
  text: {...typography.BodyLight, textAlign: 'center'},
  buttons: {alignSelf: 'stretch', rowGap: 8, marginTop: 12},
})
