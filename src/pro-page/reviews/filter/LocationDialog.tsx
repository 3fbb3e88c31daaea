import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {InfoSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {clock} from '@/platform/clock'
import {links} from '@/platform/links'
import {checkPermissionStatus, requestPermission, showLocationSettingsDialog} from '../location'

/** Asks for the phone's place; where that is refused for good, offers the way to the settings. */
export function useLocationQuestion() {
  const [visible, setVisible] = useState(false)
  const ask = async () => {
    const status = await checkPermissionStatus()
    if (status === 'denied') await requestPermission()
    if (status !== 'blocked' || !(await showLocationSettingsDialog())) return
    // Whatever moves on the screen comes to rest first.
    clock.afterInteractions(() => clock.after(500, () => setVisible(true)))
  }
  return {ask, visible, close: () => setVisible(false)}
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
