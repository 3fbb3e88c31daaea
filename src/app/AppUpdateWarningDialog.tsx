import {useEffect, useEffectEvent} from 'react'
import {useIntl} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {InfoSVGIcon} from '@/Component/icons'
import {showAlert} from '@/platform/alert'
import {useAppDispatch, useAppSelector} from '@/core/hooks'
import {isEnglish} from '@/core/navigation/texts'
import {APP_NEED_UPDATE, cleanAppUpdateWarning} from '@/core/shell/actions'
import {openStorePage} from '@/core/shell/storePage'

// Not in the message tables, so that these texts show even if the tables can't be loaded.
const CHINESE = {
  title: '更新提示:',
  message: 'APP 版本過低，需要更新到最新版本',
  cancel: '取消',
  update: '更新',
}
const ENGLISH: typeof CHINESE = {
  title: 'New Version Available:',
  message: 'Please update to the latest version of the APP to continue',
  cancel: 'Cancel',
  update: 'Update',
}

/** Blocks a version that is too old to run, and leads to the store. If there is just a newer one, offers the update. */
export function AppUpdateWarningDialog() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const texts = useAppSelector(state => isEnglish(state.intl.localeDisplay)) ? ENGLISH : CHINESE
  const mustUpdate = useAppSelector(state => state.app.appNeedUpdate)
  const canUpdate = useAppSelector(state => state.app.appShowSoftUpdate)

  const offerUpdate = useEffectEvent(() =>
    showAlert(texts.title, texts.message, [
      {text: texts.cancel, style: 'cancel', onPress: () => dispatch(cleanAppUpdateWarning())},
      {
        text: texts.update,
        onPress: () => {
          dispatch(cleanAppUpdateWarning())
          void openStorePage()
        },
      },
    ]),
  )
  useEffect(() => {
    if (canUpdate) offerUpdate()
  }, [canUpdate])

  const goToStore = async () => {
    dispatch(cleanAppUpdateWarning())
    // If the store can't be opened, the dialog has to come back.
    if (!(await openStorePage())) dispatch({type: APP_NEED_UPDATE})
  }
  const header = formatMessage({id: 'viewComponent.appUpdateWarningDialog.header', defaultMessage: '版本更新'})
  return (
    <DialogWrapper
      actions={[{label: header, onPress: () => void goToStore(), testID: 'open_app_store_url'}]}
      alignCenter
      header={header}
      message={texts.message}
      middleIcon={<InfoSVGIcon />}
      visible={mustUpdate}
    />
  )
}
