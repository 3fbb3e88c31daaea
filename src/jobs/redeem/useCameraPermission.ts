import {useEffect, useState} from 'react'
import {useIntl} from 'react-intl'
import {APP_DISPLAY_NAME} from '@/buildSettings'
import {showAlert} from '@/platform/alert'
import {links} from '@/platform/links'
import {permissions} from '@/platform/permissions'

/**
 * Whether the camera may be used; undefined until the check has ended. Requests the permission on mount, unless it is
 * blocked, and again with `requestAgain`.
 */
export function useCameraPermission(): [isAuthorized: boolean | undefined, requestAgain: () => void] {
  const {formatMessage} = useIntl()
  const [isAuthorized, setIsAuthorized] = useState<boolean>()

  useEffect(() => {
    let isMounted = true
    void (async () => {
      const current = await permissions.check('camera')
      const answer = current === 'granted' || current === 'blocked' ? current : await permissions.request('camera')
      if (isMounted) setIsAuthorized(answer === 'granted')
    })()
    return () => {
      isMounted = false
    }
  }, [])

  const requestAgain = async () => {
    const answer = await permissions.request('camera')
    setIsAuthorized(answer === 'granted')
    if (answer !== 'blocked') return
    const values = {appName: APP_DISPLAY_NAME}
    showAlert(
      formatMessage({id: 'qrCodeScanner.settingConfirmHeader', defaultMessage: '{appName} 需取得「相機」權限'}, values),
      formatMessage(
        {
          id: 'qrCodeScanner.settingConfirmMsg',
          defaultMessage: '{appName} 無法在未得到允許的情況下使用相機。請前往「設定」共允許 {appName} 取用「相機」。',
        },
        values,
      ),
      [
        {text: formatMessage({id: 'qrCodeScanner.cancel', defaultMessage: '取消'}), style: 'cancel'},
        {
          text: formatMessage({id: 'qrCodeScanner.setting', defaultMessage: '設定'}),
          // There is no fallback for a phone that cannot open its settings.
          onPress: () => void links.openSettings().catch(() => undefined),
        },
      ],
      {cancelable: false},
    )
  }
  return [isAuthorized, () => void requestAgain()]
}
