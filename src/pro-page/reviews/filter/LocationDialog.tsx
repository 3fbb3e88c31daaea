import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {InfoSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {clock} from '@/platform/clock'
import {links} from '@/platform/links'
import {checkPermissionStatus, requestPermission, showLocationSettingsDialog} from '../location'

/**
 * `request` requests the location permission. If that has been refused for good, it opens the `LocationDialog` instead,
 * but at most once an hour.
 */
export function useLocationPermission() {
  const [visible, setVisible] = useState(false)
  const request = async () => {
    const status = await checkPermissionStatus()
    if (status === 'denied') await requestPermission()
    if (status !== 'blocked' || !(await showLocationSettingsDialog())) return
    // Lets running animations finish first.
    clock.afterInteractions(() => clock.after(500, () => setVisible(true)))
  }
  return {request, visible, close: () => setVisible(false)}
}

export const LocationDialog = ({visible, close}: {visible: boolean; close: () => void}) => (
  <DialogWrapper
    visible={visible}
    middleIcon={<InfoSVGIcon />}
    header={<FormattedMessage id="store.dialog.userLocationTitle" defaultMessage="允許定位功能" />}
    message={
      <FormattedMessage
        id="store.dialog.userLocationContent"
        defaultMessage="要執行此操作，請前往應用程式設定開啟允許定位功能。"
      />
    }
    actions={[
      {label: 'cancel', color: 'secondary', onPress: close},
      {
        label: <FormattedMessage id="store.dialog.toSettings" defaultMessage="前往設定" />,
        color: 'appColor',
        onPress: () => {
          close()
          void links.openSettings()
        },
      },
    ]}
  />
)
