import {useEffect, useEffectEvent} from 'react'
import {useIntl} from 'react-intl'
import {showAlert} from '@/platform/alert'
import {useAppDispatch, useAppSelector} from '../hooks'
import {navigationService} from '../navigation/service'
import {clearWarning} from './warningSlice'

/** Shows warnings as alerts. A warning triggered while nobody is signed in waits for the sign-in. */
export function ConnectedWarningAlert() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const hasUpgraded = useAppSelector(
    ({auth, warningAlert}) => auth.isAuthenticated && warningAlert.showUpgradeSupplierSuccessMessage,
  )
  const lacksProfile = useAppSelector(
    ({auth, warningAlert}) => auth.isAuthenticated && warningAlert.showProfileNotCompleteWarning,
  )

  const congratulate = useEffectEvent(() => {
    dispatch(clearWarning())
    showAlert(
      '',
      formatMessage({
        id: 'warningAlert.upgradeSupplierSuccess',
        defaultMessage: '恭喜你，成功升級为專家',
      }),
    )
  })
  const askForProfile = useEffectEvent(() => {
    dispatch(clearWarning())
    const question = formatMessage({
      id: 'warningAlert.profileNotComplete.title',
      defaultMessage: '你還沒完成個人檔案，是否前往完成？',
    })
    showAlert('', question, [
      {text: formatMessage({id: 'warningAlert.cancel', defaultMessage: '取消'}), style: 'cancel'},
      {
        text: formatMessage({id: 'warningAlert.confirm', defaultMessage: '確定'}),
        onPress: () => navigationService.navigate({routeName: 'ProfileList'}),
      },
    ])
  })

  useEffect(() => {
    if (hasUpgraded) congratulate()
  }, [hasUpgraded])
  useEffect(() => {
    if (lacksProfile) askForProfile()
  }, [lacksProfile])
  return null
}
